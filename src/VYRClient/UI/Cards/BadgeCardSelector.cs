using Engine;

namespace VYRClient;

/// <summary>Selects the kind of badge for the widget on the same object.</summary>
public sealed class BadgeCardSelector : Component
{
    public enum BadgeCardType { Normal, Important, ImportantBig }

    public BadgeCardType CardType;
}
