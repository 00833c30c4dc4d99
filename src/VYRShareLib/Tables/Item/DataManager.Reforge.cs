/*
 * Forwards reforge group lookups to loaderReforgeGroup; callers must handle a null result.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public ReforgeGroupData? GetReforgeGroupData(int reforgeId) => loaderReforgeGroup.GetReforgeGroupData(reforgeId);
}
