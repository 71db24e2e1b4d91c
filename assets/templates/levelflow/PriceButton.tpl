# Words on the left; a copy adds the text of the price beside the coin.
PriceButton : kit/LargeButton  size=520,128  + ClipPlayer clips=levelflow/breathe
  Label  at=-104,6 size=-288,-40  + Text size=54
  Coin  anchor=right at=-196,6 size=66,66  + Image picture=icons/coin touchable=no
