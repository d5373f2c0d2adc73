import { Dropdown as AntDropdown } from 'antd'
import { inKit } from './Kit'

export const Dropdown = inKit(AntDropdown)
