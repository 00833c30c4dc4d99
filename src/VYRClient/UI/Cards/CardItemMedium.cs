namespace VYRClient;

/// <summary>The item card in its default size.</summary>
public class CardItemMedium : CardItem
{
    /// <summary>Shows the frame and background of the item's grade. If <paramref name="isShow"/> is false, hides only the frame.</summary>
    public override void SetGrade(bool isShow)
    {
        if (!isShow)
        {
            SetVisible("spr_grade", false);
            return;
        }
        // Hides the grade background, which may be left from the previous item.
        SetVisible("txt_gradeBg", false);
        base.SetGrade(isShow: true);
    }

    protected override void OnInit()
    {
        base.OnInit();
        SetVisible("txt_gradeBg", false);
    }
}
