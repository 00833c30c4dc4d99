namespace VYRClient;

/// <summary>An item that players find by typing a part of its name.</summary>
public class AutocomplateObject
{
    public string name = "";
    public int index;
    public int itemId;
}
