namespace VYRClient;

/// <summary>The button of a siege that is near or runs.</summary>
public partial class WidgetHudSiege : WidgetHudContentsBtn // TODO(Siege)
{
}
