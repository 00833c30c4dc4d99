using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A server group in the list from which the player selects the character's new one.</summary>
public class CardServerList : UICard
{
    public enum ButtonState { None, Empty, Disable, Enable, Selected }

    PopupBmShopServerChange serverChangeWindow = null!;
    MigrationServerInfo serverInfo = null!;

    public ButtonState currentState { get; private set; }

    public static CardServerList? CreateCard(SceneObject parent) => CardGrid.Create<CardServerList>(parent);

    public void SetData(MigrationServerInfo info, PopupBmShopServerChange window)
    {
        serverInfo = info;
        serverChangeWindow = window;
        SetLabel("lbl_Name_Selected", info.name);
        SetLabel("lbl_Name_Enable", info.name);
        SetLabel("lbl_Name_Disable", info.name);
        // Characters can move only to server groups that are enabled and not for PvP.
        var isOpen = info.state == eMigrationServerState.Enable && (eServerCustomConfig)info.customConfig != eServerCustomConfig.PVPCustom;
        if (info.serverGroupId < 1)
            SetState(ButtonState.Empty);
        else
            SetState(isOpen ? ButtonState.Enable : ButtonState.Disable);
    }

    public void SetState(ButtonState state)
    {
        currentState = state;
        SetVisible("obj_Disable", state == ButtonState.Disable);
        SetVisible("obj_Enable", state == ButtonState.Enable);
        SetVisible("obj_Selected", state == ButtonState.Selected);
        SetVisible("btn_Select", state is not (ButtonState.None or ButtonState.Empty));
    }

    public void OnSelectChanged(int id)
    {
        if (currentState is ButtonState.Enable or ButtonState.Selected)
            SetState(serverInfo.serverGroupId == id ? ButtonState.Selected : ButtonState.Enable);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || key != "btn_Select")
            return;
        if (currentState == ButtonState.Disable)
            Toast.Say("UI_Serverrelocation_serverchoicefiled");
        else
            serverChangeWindow.SelectServer(serverInfo.serverGroupId);
    }
}
