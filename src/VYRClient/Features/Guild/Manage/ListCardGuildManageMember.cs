using Engine;

namespace VYRClient;

public class ListCardGuildManageMember : ListCardGuildBase
{
    public override void SetData()
    {
        var member = stMember;
        var isSomewhere = member.connected && member.zoneId != 0;
        var lastLogout = CharacterUtil.GetLogoutString(member.lastLogout);
        // UI_Time_notdate is the text for a member without a last logout.
        var hasPlayed = member.zoneId != 0 || lastLogout != Localization.Get("UI_Time_notdate");
        // Sets both labels, because most elements exist twice, for the normal and the selected card.
        SetLabels("lbl_level", $"{member.level}");
        SetVisibles("lbl_level", hasPlayed);
        SetLabels("lbl_name", member.charName == ZonePlayer.Instance.PCName ? Localization.Format("UI_Guild_Me", member.charName) : member.charName);
        SetSprites("spr_classicon", CharacterUtil.GetCharacterClassSprite(member.characterId));
        SetLabels("lbl_position", GuildUtil.GetGuildMemberPositionName(member.Position));
        SetLabels("lbl_location", isSomewhere ? Localization.Get(ZoneUtil.GetZoneNameKey(member.zoneId)) : "");
        SetVisibles("spr_locationIcon", isSomewhere);
        if (isSomewhere)
            SetSprites("spr_locationIcon", GuildUtil.GetMapIcon(member.zoneId));
        SetLabels("lbl_contributePoint", member.weekContribute.ToStringCurrency());
        SetLabels("lbl_accContributePoint", member.accumContribute.ToStringCurrency());
        SetVisibles("spr_online", member.connected);
        SetVisibles("spr_offline", !member.connected);
        SetLabels("lbl_offlineDate", lastLogout);
        // Shows the date of joining, although the label's key names a login time.
        SetLabels("lbl_logintime", RegisteredOn);
        SetVisible("obj_attendcheck", GuildUtil.IsToday(member.lastAttendDate));
    }
}
