namespace VYRShareLib;

/// <summary>Result of a battle for one side.</summary>
public enum eWinLoseType
{
    None = 0,
    Win = 1,
    Lose = 2,
    ThirdTeamWin = 3,
}
