namespace VYRShareLib;

// A hyphen, which nobody can type into a name, marks the one that has to go.
public partial class UserCharacter
{
    /// <summary>Its name was lost when server groups were joined, or was given up. The lobby offers a new one in place of the start.</summary>
    public bool NeedsName() => name?.Contains('-') == true;

    public void GiveUpName()
    {
        if (!NeedsName())
            name += '-';
    }
}
