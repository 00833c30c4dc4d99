using VYRShareLib;

namespace VYRClient;

/// <summary>A player's result in a siege.</summary>
public class ListCardSiegeResult : UICard
{
    SiegeWarfareBattleResult _result = new();

    /// <summary>The popup, set only on the card with the player's own result.</summary>
    PopupSiegeResult? _parants;

    public static bool IsMyTeam(string? guildName) =>
        (GuildManager.instance.MyGuild is { } mine && mine.name == guildName) || GuildManager.instance.allianceGuildInfos.Exists(ally => ally.name == guildName);

    public void SetParentsUI(PopupSiegeResult popup) => _parants = popup;

    /// <param name="line">a player's result; null to show the player's own character without a result</param>
    public void SetDataInfo(SiegeWarfareBattleResult? line)
    {
        _result = line?.Clone() ?? new();
        if (line is null && ZonePlayer.OwnCharacter is { } hero)
        {
            var me = hero.GetCharacterAi();
            _result.charName = me.GetName();
            _result.guildName = me.character.guildName;
            _result.charId = me.charId;
            _result.level = me.character.level;
            _result.teamType = SiegeManager.instance.MySiegeMajorGuild.type;
        }
        Refresh();
    }

    public override void Refresh()
    {
        var isOwnCard = _parants != null; // only set for the separate card with the player's own result
        var isMySide = isOwnCard || IsMyTeam(_result.guildName);
        var side = SiegeManager.ConvertTeamType(_result.teamType, isMySide, isPlayerNeutral: false);
        SetLabel("lbl_cardrank", _result.rank == 0 ? "-" : $"{_result.rank}");
        SetLabel("lbl_cardlevel", $"{_result.level}");
        SetSprite("spr_cardteam", SiegeSprites.GetEmblemSpriteName(side));
        SetLabel("lbl_cardguildname", _result.guildName);
        SetSprite("spr_cardclass", _result.charId == 0 ? "" : CharacterUtil.GetCharacterClassSprite(_result.charId));
        SetLabel("lbl_cardname", _result.charName);
        SetLabel("lbl_cardobjkill", $"{_result.crownKillCount}");
        SetLabel("lbl_cardkill", $"{_result.killCount}");
        SetLabel("lbl_carddeath", $"{_result.deathCount}");
        SetVisible("obj_cardbest", _result.rank == 1);
    }
}
