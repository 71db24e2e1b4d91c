PreviewTextUIForm : rewards/Bubble  + PreviewTextUIForm kind=Fixed
