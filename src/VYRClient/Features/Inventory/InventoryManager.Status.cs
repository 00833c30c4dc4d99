using VYRShareLib;

namespace VYRClient;

public partial class InventoryManager
{
    /// <summary>A row of a list of stats: a stat with its values, or two texts.</summary>
    public struct stStatusUIData
    {
        public eStat statType;
        public string? statusName;
        public int value1, value2, value3;
        public string? desc1, desc2;
    }
}
