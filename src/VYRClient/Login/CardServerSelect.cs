/*
 * Presents one server group as a selectable card and remembers its id, name, configuration and
 * flags for whoever handles the list. SetServerData stores these values first and then paints the
 * card, because the helpers for the selection and the comment label read the stored last-played
 * flag. Whether the server is barred is not stored in a field: the visibility of the mask itself
 * holds that answer.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A server group in the list of the login window.</summary>
public class CardServerSelect : UICard
{
    public Color colorDefault = Color32(255, 248, 222);
    public Color colorNonSelect = Color32(139, 123, 123);
    public Color colorMaintenanceOrNew = Color32(255, 0, 0);

    int _uiIdx, _serverId;
    string _serverName = "";
    eServerCustomConfig _serverConfig;
    bool _lastPlayed, _isdummy;

    public int GetServerId() => _serverId;
    public string GetServerName() => _serverName;
    public eServerCustomConfig GetServerConfig() => _serverConfig;

    /// <summary>Whether this is a nearly invisible card that fills up a line of the list.</summary>
    public bool IsDummy() => _isdummy;
    public int GetUIIndex() => _uiIdx;

    public static CardServerSelect? CreateCard(SceneObject parent) => CardGrid.Create<CardServerSelect>(parent);

    /// <summary>Returns the text key and icon for a server's state, and whether the text is red.</summary>
    public static (string Key, string Icon, bool IsRed) StateOf(eServerConnectState condition) => condition switch
    {
        eServerConnectState.Normal => ("UITitle_ServerStateUI_Smooth", "login_icon_server01", false),
        eServerConnectState.Busy => ("UITitle_ServerStateUI_Confusion", "login_icon_server02", false),
        eServerConnectState.Full => ("UITitle_ServerStateUI_Saturation", "login_icon_server03", false),
        _ => ("UITitle_ServerStateUI_ServerChecking", "login_icon_server03", true),
    };

    /// <param name="isWhiteMember">whether the account may also enter closed and restricted servers</param>
    public void SetServerData(ServerGroupInfo info, int uiIndex, bool isLastPlayedServer, bool isDummy, bool isWhiteMember)
    {
        _uiIdx = uiIndex;
        _serverId = info.id;
        _serverName = info.name ?? "";
        _serverConfig = info.customConfig;
        _lastPlayed = isLastPlayedServer;
        _isdummy = isDummy;
        var isOpen = info.state == eServerState.Open;
        // A server that is not open counts as Check whatever its condition says, which StateOf
        // turns into the red checking text.
        var (key, icon, isRed) = StateOf(isOpen ? info.serverCondition : eServerConnectState.Check);
        SetSprite("spr_icon", icon);
        var hasCharacter = info.characterNameList.Count > 0;
        // A restriction bars only accounts without a character here: an open, busy server with
        // restriction 1 is free to enter with one character and barred with none. Full is not red,
        // so a full server stays free to enter.
        var isFreeToEnter = isOpen && !isRed && (info.serverRestrictionState == 0 || hasCharacter);
        ShowDisableMask(!isFreeToEnter && !isWhiteMember);
        // Reads _lastPlayed, so it must run after the assignment above.
        MarkLastPlayedOrNew(info.isNewServer);
        // PvP servers show both marks: an icon and a red tint.
        SetVisible("spr_pvpserver_on", info.customConfig == eServerCustomConfig.PVPCustom);
        SetVisible("spr_pvpserver_off", info.customConfig == eServerCustomConfig.PVPCustom);
        SetVisible("lbl_createblock", info.serverRestrictionState != 0);
        ShowSelectMask(isLastPlayedServer);
        // Blanks only the label of a dummy; GetServerName still returns the stored name.
        SetLabel("lbl_servername", isDummy ? "" : _serverName);
        SetLabelColor("lbl_state", key, isRed ? colorMaintenanceOrNew : colorDefault, localize: true);
        SetVisible("obj_mychar", hasCharacter);
        SetLabel("lbl_mycharcount", info.characterNameList.Count.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Shows or hides the selection. The name of the last played server stays bright.</summary>
    public void ShowSelectMask(bool active)
    {
        SetVisible("spr_select", active);
        // Deselecting the last played server skips this call, so its name keeps the bright colour
        // it got when SetServerData selected it. Other names turn dim.
        if (active || !_lastPlayed)
            SetLabelColor("lbl_servername", active ? colorDefault : colorNonSelect);
    }

    public void ShowDisableMask(bool showDisable) => SetVisible("obj_disable", showDisable);

    /// <summary>
    /// Reads the mask back, so hiding or showing obj_disable by other means also changes this
    /// result.
    /// </summary>
    public bool IsDisableServer() => GetVisible("obj_disable");

    protected override void OnInit()
    {
        ShowDisableMask(false);
        ShowSelectMask(false);
        SetVisible("lbl_createblock", false);
        SetLabel("lbl_state", "");
        SetLabel("lbl_servercomment", "");
    }

    void MarkLastPlayedOrNew(bool isNew)
    {
        // Last played wins over new: a new server that was also played last shows only the
        // recent-connection text. The final branch clears text left from earlier data.
        if (_lastPlayed)
            SetLabelColor("lbl_servercomment", "UITitle_ServerStateUI_RecentConnection", colorDefault, localize: true);
        else if (isNew)
            SetLabelColor("lbl_servercomment", "UITitle_ServerStateUI_New", colorMaintenanceOrNew, localize: true);
        else
            SetLabel("lbl_servercomment", "");
    }

    /// <summary>
    /// The float divisor matters: 139 / 255f gives about 0.545, whereas integer division would give
    /// 0.
    /// </summary>
    static Color Color32(byte red, byte green, byte blue) => new(red / 255f, green / 255f, blue / 255f);
}
