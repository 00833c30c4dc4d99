using System.Globalization;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Actions for a player whose name was clicked.
public partial class WidgetHudChatExpand
{
    const float MarkerX = -300;

    string selectPlayer = "";
    long selectCharGuId;

    public int selectPlayerClass { get; private set; }

    /// <summary>Converts a screen position into one relative to the centre, in pixels of the device's resolution.</summary>
    [PublicAPI]
    public static Vector2 calcurateTargetPos(float x, float y)
    {
        var device = GameManager.Instance.deviceResolution;
        return new((x / Screen.Width - 0.5f) * device.width, (y / Screen.Height - 0.5f) * device.height);
    }

    public void OnClickURL(string address)
    {
        TextParser.Execute(address);
        // Reads the link of another player's name, for example "Normal:Class:1:Name:Cleo:Guid:7". Ignores all other links.
        if (address.Split(':') is not [var channel, _, var classText, _, var name, _, var id] || ChatManager.IsMe(name))
            return;
        if (!long.TryParse(id, CultureInfo.InvariantCulture, out var guid) || !int.TryParse(classText, CultureInfo.InvariantCulture, out var classId))
            return;
        selectPlayer = name;
        selectCharGuId = guid;
        selectPlayerClass = classId;
        ShowPlayerInfo(name);
        SetLabel("lbl_playerName", $"{TextParser.GetColoredTypeString(ETCUtils.ParseEnum<eChatType>(channel), border: true)}<{name}>[-]");
        RefreshBlackListUILabel();
    }

    public void ShowPlayerInfo(string name) => SetVisible("obj_playerInfo", true);

    /// <summary>Moves the selection marker to the height of the mouse pointer. Does nothing if <paramref name="name"/> is empty.</summary>
    [PublicAPI]
    public void ShowSelectPlayerName(string name)
    {
        var camera = UICamera.ForLayer(Object.Layer);
        if (name.Length == 0 || camera == null)
            return;
        var marker = GetUIEventObject("spr_playerSelect")!.Transform;
        marker.Position = camera.ViewportToWorldPoint(Vector2.Clamp(Input.Pointer / new Vector2(Screen.Width, Screen.Height), Vector2.Zero, Vector2.One));
        // The marker follows the pointer only vertically.
        marker.LocalPosition = new(MarkerX, MathF.Round(marker.LocalPosition.Y), 0);
    }

    public void RefreshBlackListUILabel() =>
        SetLabelFromLocalize("lbl_black", CommunityManager.Instance.IsBlackList(selectPlayer) ? "UIChatFilterOffButton" : "UIChatFilterOnButton");

    void InviteSelected()
    {
        if (ChatManager.IsMe(selectPlayer))
        {
            Toast.Say("UIChatNoInviteMyself");
            return;
        }
        SetVisible("obj_playerInfo", false);
        PartyManager.Instance.SendPartyInvite(displayName: selectPlayer, name: selectPlayer, selectCharGuId);
    }

    void WhisperToSelected()
    {
        if (ChatManager.IsMe(selectPlayer))
            Toast.Say("UIChatNoWhisperMyself");
        else
            SetWhisperTarget(selectPlayer, selectCharGuId);
    }

    void ToggleBlock()
    {
        var isToggled = CommunityManager.Instance.ToggleBlock(selectPlayer, selectCharGuId);
        if (isToggled)
            SetVisible("obj_playerInfo", false);
    }
}
