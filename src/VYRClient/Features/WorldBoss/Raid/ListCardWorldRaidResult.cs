using System.Globalization;
using VYRShareLib;

namespace VYRClient;

/// <summary>A player's row in the result of the world raid.</summary>
public class ListCardWorldRaidResult : UICard
{
    WorldBossRaidResult _result = new();

    /// <summary>This player's points as a fraction of all players' points, 0 to 1.</summary>
    float _point;

    /// <summary>Shows a result, or the player's character without a rank if <paramref name="row"/> is null.</summary>
    public void SetDataInfo(WorldBossRaidResult? row, long totalPoint)
    {
        _result = row?.Clone() ?? Unranked();
        _point = totalPoint > 0 ? Math.Max(0, _result.totalPoint) / (float)totalPoint : 0;
        Refresh();
    }

    public override void Refresh()
    {
        if (_result.charId == 0)
            return;
        SetLabel("lbl_cardrank", _result.rank == 0 ? "-" : $"{_result.rank}");
        SetLabel("lbl_cardlevel", $"{_result.level}");
        SetLabel("lbl_cardguildname", _result.guildName);
        SetSprite("spr_cardclass", CharacterUtil.GetCharacterClassSprite(_result.charId));
        SetLabel("lbl_cardname", _result.charName);
        var fractionOfAllPoints = _point;
        SetLabel("lbl_cardpoint", fractionOfAllPoints.ToString("P1", CultureInfo.InvariantCulture));
        SetLabel("lbl_carddeath", $"{_result.deathCount}");
        var emblem = DataManager.Instance.loaderGuild.GetGuildEmblemData(_result.guildEmblem);
        SetVisible("tex_emblem", emblem is not null);
        this.SetPicture("tex_emblem", UIName.PATH_GUILD_EMBLEM, emblem?.Img);
        SetVisible("obj_cardbest", _result.rank == 1);
    }

    static WorldBossRaidResult Unranked()
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return new();
        var ai = own.GetCharacterAi();
        return new() { charName = ai.GetName(), guildName = ai.guildName, charId = ai.charId, level = ai.level, guildEmblem = ai.emblemId };
    }
}
