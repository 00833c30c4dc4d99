namespace VYRClient;

/// <summary>A stat of a pet, with a difference.</summary>
public class CardPetStatusDiff : CardStat
{
    protected override void OnInit()
    {
        SetVisible("spr_up", false);
        SetVisible("spr_down", false);
        SetLabel("lbl_name", "");
        SetLabel("lbl_value", "");
        SetLabel("lbl_diff", "");
    }
}
