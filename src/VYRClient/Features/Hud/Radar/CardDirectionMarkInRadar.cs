using Engine;

namespace VYRClient;

/// <summary>An arrow at the radar's rim that points to a distant position.</summary>
public class CardDirectionMarkInRadar : UICard
{
    public void SetMarkColor(Color color) => SetSpriteTint("img_mark", color);
}
