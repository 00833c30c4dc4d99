/*
 * Ids by which PopupHudZoneNotify finds the area; an unknown pair shows no banner.
 */
namespace VYRClient;

public class PopupHudZoneNotify_Notice : BaseNotice
{
    public int zoneId, areaId;
}
