namespace VYRClient;

/// <summary>What stands over the characters of a zone. The player chooses which of it is seen.</summary>
public partial class WorldCharacterBillBoard
{
    public static bool showGuild, showCharacterName = true, showMonsterName, showMyName = true, showLifebar = true;
}
