using VYRShareLib;

namespace VYRClient;

/// <summary>A mount of the horse table, for riding and for flights alike.</summary>
public class cRide : cRideController
{
    public override eCharType GetControlType() => eCharType.Ride;

    protected override ModelDataBase? GetModelData(int modelId) => DataManager.Instance.loaderHorseModel.GetHorseModelData(modelId);
}
