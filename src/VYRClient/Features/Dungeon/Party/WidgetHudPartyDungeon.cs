namespace VYRClient;

/// <summary>The button to enter the dungeon that the party has opened.</summary>
public class WidgetHudPartyDungeon : WidgetHudRaid
{
    int _partyDungeonID;

    public static void ShowBy(DungeonManager.PartyDungeonInfo info)
    {
        if (UIManager.Open<WidgetHudPartyDungeon>() is not { } widget)
            return;
        widget._partyDungeonID = info.id;
        widget.SetLeftPosByFirstActivedAnchorRef();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key != BtnEnterUIEventKey || DungeonManager.Instance.GetPartyDungeonInfo(_partyDungeonID) is not { } info)
            return;
        ConfirmDialog.Ask("UIInstantParty_EnterConfirmTitle", info.Named("UIInstantParty_EnterConfirmTxt"), AfterTheBox(() =>
        {
            if (DungeonManager.CheckRequestToEnterPartyDungeon(info))
                DungeonManager.Instance.RequestToEnterPartyDungeon();
        }), "UIInstantParty_EnterConfirmButton");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _anchorRefInfos = [new(UIName.WIDGET_HUD_RAID, BtnEnterUIEventKey), DropButton];
    }
}
