using Engine;

namespace VYRClient;

/// <summary>An arrow at the radar's rim.</summary>
public class CardDirectionMarkInRadar : UICard
{
    public void SetMarkColor(Color color) => SetSpriteTint("img_mark", color);
}
