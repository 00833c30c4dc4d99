/*
 * Forwards model lookups by id to loaderModel.
 */
namespace VYRShareLib;

public partial class DataManager
{
    public ModelData? GetModelData(int id) => loaderModel.GetModelData(id);
}
