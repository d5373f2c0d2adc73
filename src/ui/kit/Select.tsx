import { Select as AntSelect } from 'antd'
import { inKit } from './Kit'

export const Select = inKit(AntSelect)
