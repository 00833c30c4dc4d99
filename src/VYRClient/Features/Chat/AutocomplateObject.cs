namespace VYRClient;

/// <summary>A suggestion while the player types the name of an item.</summary>
public class AutocomplateObject
{
    public string name = "";
    public int index;
    public int itemId;
}
