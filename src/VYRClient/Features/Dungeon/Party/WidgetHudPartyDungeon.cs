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
        widget.SetLeftPosByFirstActivedAnchorRef(); // to the left of the first visible button in _anchorRefInfos
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // The button only raises clicks and double clicks, so the type needs no check.
        if (key != BtnEnterUIEventKey || DungeonManager.Instance.GetPartyDungeonInfo(_partyDungeonID) is not { } info)
            return;
        // Error messages use the same dialog, so wait until it has closed.
        ConfirmDialog.Ask("UIInstantParty_EnterConfirmTitle", info.Named("UIInstantParty_EnterConfirmTxt"), AfterTheBox(() =>
        {
            if (DungeonManager.CheckRequestToEnterPartyDungeon(info))
                DungeonManager.Instance.RequestToEnterPartyDungeon(); // names no dungeon: only one is open for the party
        }), "UIInstantParty_EnterConfirmButton");
    }

    protected override void OnInit()
    {
        base.OnInit();
        _anchorRefInfos = [new(UIName.WIDGET_HUD_RAID, BtnEnterUIEventKey), DropButton];
    }
}
