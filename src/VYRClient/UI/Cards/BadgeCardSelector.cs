using Engine;

namespace VYRClient;

/// <summary>Selects the look of the badge that its widget gets.</summary>
public sealed class BadgeCardSelector : Component
{
    public enum BadgeCardType { Normal, Important, ImportantBig }

    public BadgeCardType CardType;
}
