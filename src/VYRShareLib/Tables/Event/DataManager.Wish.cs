/*
 * Forwards wish lookups to loaderWishData, giving null or an empty list while it is null.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public WishData? GetWishData(int wishId) => loaderWishData?.GetWishData(wishId);
    public List<WishData> GetWishDataList() => loaderWishData?.GetWishDataList() ?? [];
}
