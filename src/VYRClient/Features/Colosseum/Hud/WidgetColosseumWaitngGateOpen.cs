namespace VYRClient;

/// <summary>Counts down to the opening and closing of the gate, then to the battle.</summary>
public class WidgetColosseumWaitngGateOpen : ColosseumWaitingNotice
{
    protected override string CountdownKey => ColosseumManager.IsSolo ? "EventSoloDungeon_WaitTimePopupDesc" : "Colosseum_WaitTimePopupDesc";

    public override void Refresh()
    {
        SetSprite("img_icon", ColosseumManager.Icon);
        SetLabelFromLocalize("lbl_warning", ColosseumManager.IsSolo ? "EventSoloDungeon_EnterPopupWarning" : "Colosseum_EnterPopupWarning2");
    }
}
