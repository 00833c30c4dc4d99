namespace VYRClient;

/// <summary>The item card in its usual size.</summary>
public class CardItemMedium : CardItem
{
    /// <summary>Hiding the frame leaves the plate as it is.</summary>
    public override void SetGrade(bool isShow)
    {
        SetVisible(isShow ? "txt_gradeBg" : "spr_grade", false);
        if (isShow)
            base.SetGrade(true);
    }

    protected override void OnInit()
    {
        base.OnInit();
        SetVisible("txt_gradeBg", false);
    }
}
