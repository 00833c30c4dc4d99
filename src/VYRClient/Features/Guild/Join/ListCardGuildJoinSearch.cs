/*
 * Fills a card from stGuild with the guild's emblem, names, level, member count and way of
 * joining.
 */
using Engine;

namespace VYRClient;

/// <summary>A recommended guild, or a search result.</summary>
public class ListCardGuildJoinSearch : ListCardGuildBase
{
    public override void SetData()
    {
        // A full guild, such as 30/30, gets a red count and the no-join text, whatever its
        // joinAcceptType.
        var isFull = stGuild.guildCurrentMember == stGuild.guildMaxMember;
        this.ShowEmblem("tex_emblemIcon", stGuild.emblemId);
        SetLabels("lbl_guildname", stGuild.guildName);
        SetLabels("lbl_guildmaster", stGuild.guildMasterName);
        SetLabels("lbl_membernum", isFull ? $"[e22b2bff]{MemberCount}[-]" : MemberCount);
        SetLabels("lbl_guildlevel", $"Lv.{stGuild.guildLevel}");
        // Type 1 shows the instant-join text; other values show the text for joining with
        // approval.
        var isOpenToAll = stGuild.joinAcceptType == 1;
        var joinKey = isOpenToAll ? "UIGuildInstant1" : "UI_Guild_JoinConfirm";
        SetLabels("lbl_state", Localization.Get(isFull ? "UI_Guild_NoJoin" : joinKey));
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }

    protected string MemberCount => $"{stGuild.guildCurrentMember}/{stGuild.guildMaxMember}";
}
