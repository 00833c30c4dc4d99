namespace VYRShareLib;

/// <summary>Requests and throws of the bingo board.</summary>
public enum eBingoType
{
    None = 0,
    BingoReward = 1,
    BingoInfo = 2,
    BingoCastRandomDice = 3,
    BingoCastDecordDice = 4,
}
