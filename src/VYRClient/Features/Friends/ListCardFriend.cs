using VYRShareLib;

namespace VYRClient;

/// <summary>A row of the community window.</summary>
public class ListCardFriend : UICard
{
    public PopupCommunity.eFriendUI cardType { get; set; } = PopupCommunity.eFriendUI._MAX;
    public FriendUIData friendData { get; set; }

    public static ListCardFriend PopFriendCard() => ResourceManager.PopType<ListCardFriend>();

    public void RefreshUI()
    {
        var shown = friendData;
        var isFriend = friendData.status == eFriendStatus.WeAreFriend;
        SetSprite("spr_classIcon", CharacterUtil.GetCharacterClassIcon_Hud(shown.characterId));
        SetLabel("lbl_level", $"Lv.{shown.level}");
        SetLabel("lbl_name", shown.name);
        SetVisible("spr_online", isFriend && shown.loggedIn);
        SetVisible("spr_offline", isFriend && !shown.loggedIn);
        SetLabel("lbl_offline", CharacterUtil.GetLogoutString(shown.lastLogout));
        SetVisible("spr_send", shown.status == eFriendStatus.Request);
        SetVisible("spr_receive", shown.status == eFriendStatus.Requested);
    }

    public void SelectCard() => Mark(isSelected: true);
    public void DeselectCard() => Mark(isSelected: false);

    public void PushCard()
    {
        DeselectCard();
        OnPushMemoryPool();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        DeselectCard();
    }

    void Mark(bool isSelected)
    {
        SetVisible("spr_select", isSelected);
        SetVisible("spr_deselect", !isSelected);
    }
}
