/*
 * Draws one pooled player card from its friendData and shows whether it is selected. The window
 * takes a card with PopFriendCard, sets friendData and cardType, and then calls RefreshUI.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A player in the lists of the community window, such as a friend or a search result.</summary>
public class ListCardFriend : UICard
{
    /// <summary>
    /// Decides which buttons the window shows when this card is selected. _MAX marks a card that
    /// has not been given a kind yet.
    /// </summary>
    public PopupCommunity.eFriendUI cardType { get; set; } = PopupCommunity.eFriendUI._MAX;
    public FriendUIData friendData { get; set; }

    public static ListCardFriend PopFriendCard() => ResourceManager.PopType<ListCardFriend>();

    public void RefreshUI()
    {
        var friend = friendData;
        var isFriend = friend.status == eFriendStatus.WeAreFriend;
        SetSprite("spr_classIcon", CharacterUtil.GetCharacterClassIcon_Hud(friend.characterId));
        SetLabel("lbl_level", $"Lv.{friend.level}");
        SetLabel("lbl_name", friend.name);
        // Both sprites are hidden for players who are not friends. For a friend exactly one is
        // visible.
        SetVisible("spr_online", isFriend && friend.loggedIn);
        SetVisible("spr_offline", isFriend && !friend.loggedIn);
        SetLabel("lbl_offline", CharacterUtil.GetLogoutString(friend.lastLogout));
        SetVisible("spr_send", friend.status == eFriendStatus.Request);
        SetVisible("spr_receive", friend.status == eFriendStatus.Requested);
    }

    public void SelectCard() => Mark(isSelected: true);
    public void DeselectCard() => Mark(isSelected: false);

    public void PushCard()
    {
        // Deselects before the card goes back to the pool, so that it doesn't carry the mark to
        // the next player.
        DeselectCard();
        OnPushMemoryPool();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // A card starts unselected each time it is enabled, whatever it showed before.
        DeselectCard();
    }

    void Mark(bool isSelected)
    {
        SetVisible("spr_select", isSelected);
        SetVisible("spr_deselect", !isSelected);
    }
}
