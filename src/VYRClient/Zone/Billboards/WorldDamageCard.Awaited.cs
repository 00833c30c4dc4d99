using VYRShareLib;

namespace VYRClient;

public partial class WorldDamageCard
{
    public static void CreateWorldDamageCardPool() { } // TODO(Billboards)
}
