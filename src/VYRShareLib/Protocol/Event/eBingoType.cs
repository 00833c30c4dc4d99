namespace VYRShareLib;

/// <summary>Kind of a bingo request. A throw picks a random cell or a chosen one.</summary>
public enum eBingoType
{
    None = 0,
    BingoReward = 1,
    BingoInfo = 2,
    BingoCastRandomDice = 3,
    BingoCastDecordDice = 4,
}
