namespace VYRClient;

/// <summary>Item card in the default size, for use in a <see cref="UIReuseGrid"/>.</summary>
public class CardItemMedium2 : CardItem2
{
    protected override void OnInit()
    {
        base.OnInit();
        SetVisible("txt_gradeBg", false);
    }
}
