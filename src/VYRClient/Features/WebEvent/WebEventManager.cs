namespace VYRClient;

public partial class WebEventManager
{
    /// <summary>Forgets what the server told about the events of a zone.</summary>
    public static void ClearZoneEventData() { }
}
