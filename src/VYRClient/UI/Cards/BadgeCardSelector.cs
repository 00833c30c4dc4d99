using Engine;

namespace VYRClient;

/// <summary>Selects the icon and size of a widget's notification badge.</summary>
public sealed class BadgeCardSelector : Component
{
    public enum BadgeCardType { Normal, Important, ImportantBig }

    public BadgeCardType CardType;
}
