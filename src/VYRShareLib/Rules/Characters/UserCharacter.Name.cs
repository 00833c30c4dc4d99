namespace VYRShareLib;

// A hyphen, which players cannot enter, marks a name that must be replaced.
public partial class UserCharacter
{
    /// <summary>
    /// Whether the character needs a new name, because it lost its name when server groups were merged, or gave it up. The lobby then asks for
    /// a name instead of starting the game.
    /// </summary>
    public bool NeedsName() => name?.Contains('-') == true;

    public void GiveUpName()
    {
        if (!NeedsName())
            name += '-';
    }
}
