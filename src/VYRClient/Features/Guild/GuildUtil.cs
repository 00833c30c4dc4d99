/*
 * Supplies guild screens with position names, map icons, emblems and the commands for moving or
 * banishing members. The rights come from a table: RightsOf finds the row of the player's
 * position, and that row decides about the target's position. A position without a row has no
 * rights, which gives false or eGuildCommand.None. Emblems go through EmblemOf, where null means
 * that there is nothing to show.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Helpers for screens that show guilds.</summary>
public static class GuildUtil
{
    public static string GetGuildMemberPositionName(eGuildMemberPosition position) => position switch
    {
        eGuildMemberPosition.Master => Localization.Get("UIGuildClassGuildMaster")!,
        eGuildMemberPosition.ViceMaster => Localization.Get("UIGuildClassSubGuildMaster")!,
        eGuildMemberPosition.Manager => Localization.Get("UIGuildClassManager")!,
        eGuildMemberPosition.Member => Localization.Get("UIGuildClassMember")!,
        _ => "",
    };

    /// <summary>
    /// Comparing with true turns a missing rights row into a refusal.
    /// </summary>
    public static eGuildCommand GetBanishCommand(eGuildMemberPosition myPos, eGuildMemberPosition targetCurPos) =>
        RightsOf(myPos)?.MayBanish(targetCurPos) == true ? eGuildCommand.BanishMember : eGuildCommand.None;

    public static bool IsCanChangePos(eGuildMemberPosition myPos, eGuildMemberPosition targetCurPos) => RightsOf(myPos)?.MayMove(targetCurPos) == true;

    public static eGuildCommand GetChangePositionCommand(eGuildMemberPosition myPos, eGuildMemberPosition targetCurPos, eGuildMemberPosition targetChangePos)
    {
        // Two rights are needed: to move someone out of the current position and to appoint to the
        // new one. IsCanChangePos must come first, because its success proves that the row exists
        // for the second lookup.
        if (!IsCanChangePos(myPos, targetCurPos) || !RightsOf(myPos)!.MayAppoint(targetChangePos))
            return eGuildCommand.None;
        // Every position but ViceMaster and Manager ends as AppointMember, so MayAppoint has to
        // refuse unsuitable targets beforehand.
        return targetChangePos switch
        {
            eGuildMemberPosition.ViceMaster => eGuildCommand.AppointViceMaster,
            eGuildMemberPosition.Manager => eGuildCommand.AppointManager,
            _ => eGuildCommand.AppointMember,
        };
    }

    /// <summary>
    /// The first matching kind wins, and an unknown zone gives an empty name.
    /// </summary>
    public static string GetMapIcon(int zoneId) => DataManager.Instance.GetZoneSettingData(zoneId) is not { } zone ? ""
        : zone.IsDungeon() ? "map_icon_dungeon"
        : zone.IsTown() ? "map_icon_town"
        : zone.IsField() ? "map_icon_hunt" : "";

    /// <summary>Whether the time is in the guild's current day, which began at 05:00 server time.</summary>
    public static bool IsToday(DateTime time) => time >= ETCUtils.GetLastDailyResetTime(GameManager.Instance.GetServerLocalTime(), hour: 5);

    /// <summary>Shows an emblem. Keeps the previous texture if the id is unknown.</summary>
    public static void SetGuildEmblemUi(long guildEmblemId, UIBase targetUi, string? textrueEventKey, string? spriteEventKey = null)
    {
        if (EmblemOf(guildEmblemId) is { } row && !string.IsNullOrEmpty(textrueEventKey))
            targetUi.ChangeTexture(textrueEventKey, HudUtil.PathOf(UIName.PATH_GUILD_EMBLEM, row.Img));
    }

    /// <summary>Shows an emblem, or hides the texture if there is none.</summary>
    public static void ShowEmblem(this UIBase ui, string key, long emblemId)
    {
        // Hiding is needed because SetGuildEmblemUi leaves the old texture in place for an unknown
        // id.
        ui.SetVisible(key, EmblemOf(emblemId) is not null);
        SetGuildEmblemUi(emblemId, ui, key);
    }

    static GuildMemberData? RightsOf(eGuildMemberPosition position) => DataManager.Instance.GetGuildMemberData((int)position);

    /// <summary>
    /// Id 0 stands for no emblem and skips the table.
    /// </summary>
    static GuildEmblemData? EmblemOf(long id) => id == 0 ? null : DataManager.Instance.loaderGuild.GetGuildEmblemData((int)id);
}
