OccludeUIForm  anchor=stretch  + Canvas  + Image color=#00000000  + OccludeUIForm kind=Fixed
