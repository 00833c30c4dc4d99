using VYRShareLib;

namespace VYRClient;

/// <summary>Controls a mount from the horse table, for riding and flights.</summary>
public class cRide : cRideController
{
    public override eCharType GetControlType() => eCharType.Ride;

    protected override ModelDataBase? GetModelData(int modelId) => DataManager.Instance.loaderHorseModel.GetHorseModelData(modelId);
}
