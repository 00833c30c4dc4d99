/*
 * Fills one of two label groups in the row, depending on whether it belongs to the player, and
 * keeps the kill count so that PopupManorResult can sort its rows.
 */
namespace VYRClient;

/// <summary>A guild member's result in a manor battle. The player's own row is highlighted.</summary>
public class ListCardManorResult : UICard
{
    sealed record PlayerLabelEventUIKeys(string group, string level, string posInGuild, string playerName, string killCount, string deathCount, string classSprite);

    static readonly PlayerLabelEventUIKeys _otherPlayerLabelEventUIKeys =
        new("grp_list", "lbl_level", "lbl_guildPos", "lbl_name", "lbl_killCount", "lbl_deathCount", "spt_class");

    static readonly PlayerLabelEventUIKeys _myPlayerLabelEventUIKeys =
        new("grp_my_list", "lbl_my_level", "lbl_my_guildPos", "lbl_my_name", "lbl_my_killCount", "lbl_my_deathCount", "spt_my_class");

    /// <summary>
    /// The result grid's order reads this value, so Set must run before the grid is repositioned.
    /// </summary>
    public int killCount { get; private set; }

    public void Set(bool isMyPlayer, int level, string posInGuild, string playerName, int killCount, int deathCount, int characterID)
    {
        var keys = isMyPlayer ? _myPlayerLabelEventUIKeys : _otherPlayerLabelEventUIKeys;
        // Sets both groups each time, so a card that showed the other kind of row before does not
        // show two.
        SetVisible(_myPlayerLabelEventUIKeys.group, isMyPlayer);
        SetVisible(_otherPlayerLabelEventUIKeys.group, !isMyPlayer);
        SetLabel(keys.level, $"{level}");
        SetLabel(keys.posInGuild, posInGuild);
        SetLabel(keys.playerName, playerName);
        SetLabel(keys.killCount, $"{killCount}");
        SetLabel(keys.deathCount, $"{deathCount}");
        SetSprite(keys.classSprite, CharacterUtil.GetCharacterClassSprite(characterID));
        this.killCount = killCount;
    }

    public override void Hide()
    {
        base.Hide();
        // A hidden card must not keep the kills of its last member.
        killCount = 0;
    }
}
