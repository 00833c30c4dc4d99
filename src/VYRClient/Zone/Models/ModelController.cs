namespace VYRClient;

/// <summary>The model of a humanoid character.</summary>
public partial class ModelController : ModelBase
{
    public virtual void ResetAnimatorParameter() { }
    public virtual void EquipHairModel(int styleID, int characterId, bool showHelmet, bool isAwaken) { }
}
