Targets : kit/Inset  size=530,144  + TargetRow
  Row  anchor=stretch  + Row spacing=-20
    Target1 : levelflow/Target
    Target2 : levelflow/Target
    Target3 : levelflow/Target
    Target4 : levelflow/Target
