using Engine;

namespace VYRClient;

/// <summary>A member of the guild.</summary>
public class ListCardGuildManageMember : ListCardGuildBase
{
    public override void SetData()
    {
        var member = stMember;
        var isSomewhere = member.connected && member.zoneId != 0;
        SetLabels("lbl_level", $"{member.level}");
        SetVisibles("lbl_level", !string.IsNullOrEmpty(member.location) || member.lastlogout != Localization.Get("UI_Time_notdate"));
        SetLabels("lbl_name", member.name == ZonePlayer.Instance.PCName ? Localization.Format("UI_Guild_Me", member.name) : member.name);
        SetSprites("spr_classicon", CharacterUtil.GetCharacterClassSprite(member.characterId));
        SetLabels("lbl_position", GuildUtil.GetGuildMemberPositionName(member.position));
        SetLabels("lbl_location", member.connected ? member.location : "");
        SetVisibles("spr_locationIcon", isSomewhere);
        if (isSomewhere)
            SetSprites("spr_locationIcon", GuildUtil.GetMapIcon(member.zoneId));
        SetLabels("lbl_contributePoint", member.weekContribute.ToStringCurrency());
        SetLabels("lbl_accContributePoint", member.accumContribute.ToStringCurrency());
        SetVisibles("spr_online", member.connected);
        SetVisibles("spr_offline", !member.connected);
        SetLabels("lbl_offlineDate", member.lastlogout);
        SetLabels("lbl_logintime", member.date);
        SetVisible("obj_attendcheck", GuildUtil.IsToday(member.lastAttendDate));
    }
}
