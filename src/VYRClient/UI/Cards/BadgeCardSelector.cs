using Engine;

namespace VYRClient;

/// <summary>Selects the icon and size of the notification badge that a widget can get. Sits on the widget's object.</summary>
public sealed class BadgeCardSelector : Component
{
    public enum BadgeCardType { Normal, Important, ImportantBig }

    public BadgeCardType CardType;
}
