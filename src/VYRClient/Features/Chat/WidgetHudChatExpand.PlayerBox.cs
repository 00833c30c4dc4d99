using System.Globalization;
using VYRShareLib;

namespace VYRClient;

// What can be done with a speaker whose name was clicked.
public partial class WidgetHudChatExpand
{
    string selectPlayer = "";
    long selectCharGuId;

    public void OnClickURL(string address)
    {
        TextParser.Execute(address);
        if (address.Split(':') is not [var channel, _, _, _, var name, _, var id] || ChatManager.IsMe(name) || !long.TryParse(id, CultureInfo.InvariantCulture, out var guid))
            return;
        (selectPlayer, selectCharGuId) = (name, guid);
        SetVisible("obj_playerInfo", true);
        SetLabel("lbl_playerName", $"{TextParser.GetColoredTypeString(ETCUtils.ParseEnum<eChatType>(channel), true)}<{name}>[-]");
        RefreshBlackListUILabel();
    }

    public void RefreshBlackListUILabel() =>
        SetLabelFromLocalize("lbl_black", CommunityManager.Instance.IsBlackList(selectPlayer) ? "UIChatFilterOffButton" : "UIChatFilterOnButton");

    void InviteSelected()
    {
        SetVisible("obj_playerInfo", false);
        PartyManager.Instance.SendPartyInvite(selectPlayer, selectPlayer, selectCharGuId);
    }

    void ToggleBlock()
    {
        CommunityManager.Instance.ToggleBlock(selectPlayer, selectCharGuId);
        SetVisible("obj_playerInfo", false);
    }
}
