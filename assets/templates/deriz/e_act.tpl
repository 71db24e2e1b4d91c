# The baker brings a live event's props, with a finer gift for each style.
sender  + EliminateActivitySend showGOs=None,Three1,Three2,Three3  + SortingGroup sortingLayer=Effects order=8000
  None : deriz/e_act_figure
  Three1 : deriz/e_act_figure
  Three2 : deriz/e_act_figure
    gift  + Sprite picture=icons/gift3
  Three3 : deriz/e_act_figure
    gift  + Sprite picture=icons/gift5
