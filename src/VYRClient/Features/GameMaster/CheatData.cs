/*
 * Holds one entry of a cheat list in public, changeable fields, so that ListCardCheat can empty it
 * with Clear and use it again; the constructor puts the command in lower case.
 */
namespace VYRClient;

/// <summary>A cheat command for game masters, with its displayed name.</summary>
public class CheatData(string name, eCheatType type, string cheat, int maxValue)
{
    public string cheatName = name;
    public eCheatType cheatType = type;
    public string cheat = cheat.ToLowerInvariant();
    public int maxNum = maxValue;

    public CheatData() : this("", eCheatType.None, "", 0) { }

    [PublicAPI]
    public void Clear()
    {
        cheatName = "";
        cheatType = eCheatType.None;
        cheat = "";
        maxNum = 0;
    }
}
