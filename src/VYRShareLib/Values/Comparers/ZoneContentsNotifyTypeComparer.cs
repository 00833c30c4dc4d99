/*
 * Compares zone content notification types by value and hashes them by their number.
 */
namespace VYRShareLib;

public sealed class ZoneContentsNotifyTypeComparer : IEqualityComparer<eZoneContentsNotifyType>
{
    public bool Equals(eZoneContentsNotifyType x, eZoneContentsNotifyType y) => x == y;

    public int GetHashCode(eZoneContentsNotifyType value) => (int)value;
}
