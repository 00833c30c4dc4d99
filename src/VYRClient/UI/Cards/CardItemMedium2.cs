namespace VYRClient;

/// <summary>The item card of a <see cref="UIReuseGrid"/> in its default size.</summary>
public class CardItemMedium2 : CardItem2
{
    protected override void OnInit()
    {
        base.OnInit();
        SetVisible("txt_gradeBg", false);
    }
}
