using Engine;
using VYRClient;

namespace Showcase;

/// <summary>A row of the sample list.</summary>
public sealed class CardSample : UIReuseCard
{
    public override void SetData(int index)
    {
        DataIndex = index;
        SetLabel("lbl_name", $"{Localization.Get("Sample_Row")} {index + 1}");
        SetLabel("lbl_desc", $"#{index * 7919 % 10007}");
        SetLabel("lbl_price", (index * 7919L % 1_000_003).ToStringCurrency());
    }
}
