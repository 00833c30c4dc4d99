using Engine;

namespace VYRClient;

/// <summary>Empties the two progress bars of a simple download screen when it opens.</summary>
public class LodingManager : Component
{
    public Sprite? progress1, progress2;
    public Label? label1, label2;

    protected override void OnWake()
    {
        foreach (var bar in new[] { progress1, progress2 })
        {
            if (bar != null)
                bar.FillAmount = 0;
        }
        if (label1 != null)
            label1.Text = "0%";
        if (label2 != null)
            label2.Text = "AssetBundles Download";
    }
}
