namespace VYRShareLib;

/// <summary>How often the character teleported to one boss of the board.</summary>
[WireRecord(101)]
public partial class UserCharacterBossStatusBoard
{
    [Wire(1)] public virtual int id { get; set; }
    [Wire(2)] public virtual int moveCount { get; set; }

    public UserCharacterBossStatusBoard() => Init();

    public virtual void Init() => moveCount = 0;
}
