# Each release changes these dates. The tests play in the winter of 2026, so they bring its dates along.
s/^(CompetitionStart\t[^\t]*\t)[0-9]+/\11797811200/
s/^(CompetitionEnd\t[^\t]*\t)[0-9]+/\11805068800/
s/^(ChristmasGiftPackageStart\t[^\t]*\t)[0-9]+/\11797811200/
s/^(ChristmasGiftPackageEnd\t[^\t]*\t)[0-9]+/\11799020800/
