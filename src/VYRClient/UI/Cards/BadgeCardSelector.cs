using Engine;

namespace VYRClient;

/// <summary>Chooses how the badge of the widget on its object looks.</summary>
public sealed class BadgeCardSelector : Component
{
    public enum BadgeCardType { Normal, Important, ImportantBig }

    public BadgeCardType CardType;
}
