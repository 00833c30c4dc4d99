namespace VYRClient;

/// <summary>A row for a stat of a pet. Its up and down arrows are never shown.</summary>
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
