PreviewUIForm : rewards/Bubble  + PreviewUIForm kind=Fixed width=112
  _dialoguebg2
    _dialoguebg  pivot=bottom size=0,0
