namespace VYRClient;

/// <summary>The item card in its usual size.</summary>
public class CardItemMedium : CardItem
{
    /// <summary>Hiding the frame leaves the plate as it is.</summary>
    public override void SetGrade(bool isShow)
    {
        if (!isShow)
        {
            SetVisible("spr_grade", false);
            return;
        }
        SetVisible("txt_gradeBg", false);
        base.SetGrade(true);
    }

    protected override void OnInit()
    {
        base.OnInit();
        SetVisible("txt_gradeBg", false);
    }
}
