using Engine;
using static VYRClient.GameConfig;

namespace VYRClient;

// Visibility of the character, its bones and its pet.
public partial class ZoneCharacterControl
{
    bool _isEnableRender;
    bool petCreated;
    ZonePetControl? zpc;

    public bool isEnableRender => _isEnableRender;
    public bool IsModelVisible => mModel != null && mModel.IsVisible();

    public ZonePetControl? Zpc
    {
        get => zpc;
        set => zpc = value;
    }

    /// <summary>Shows or hides the model, mount and billboard. Transparent NPCs always stay hidden.</summary>
    public void EnableRender(bool enable)
    {
        if (enable && charAi.IsTransparencyNpc())
            return;
        EnableBillboardRender(enable);
        if (_isEnableRender == enable)
            return;
        _isEnableRender = enable;
        if (mModel != null)
            mModel.Visible(enable);
        if (rideModel != null)
            rideModel.Visible(enable);
    }

    public bool IsInViewport(Camera camera) => IsActiveAndEnabled && mModel != null && mModel.IsVisibleFrom(camera);

    public void UpdateQuality()
    {
        if (mModel != null)
            mModel.SetReciveShadow(Device.shaderQuality == eGameQuality.VeryHigh || (IsMyPC && Device.shaderQuality == eGameQuality.High));
    }

    [PublicAPI]
    public void SetOutline(bool enable)
    {
        if (mModel != null)
            mModel.SetOutline(enable);
    }

    public Transform? FindBone(eCacheBoneType boneType) => mModel != null ? mModel.FindBone(boneType) : null;
    [PublicAPI] public Transform? FindBone(string boneName) => mModel != null ? mModel.FindBone(boneName) : null;
    public Transform GetCameraFocusBone() => BoneOrSelf(eCacheBoneType.Head);

    /// <summary>Creates the character's pet, unless a siege or the player's options hide it.</summary>
    /// <param name="debug">is not used</param>
    public void CreatePet(int petId, bool debug)
    {
        var own = ZonePlayer.OwnCharacter;
        if (petId <= 0 || own == null)
            return;
        var showsOwnPetOnly = IsSiegeTime || Account is { clientSave.showMyPetOnly: true };
        if (showsOwnPetOnly && !IsMyPC)
            return;
        if (petCreated)
            RemoveZonePetControl();
        petCreated = true;
        // ZonePetControl ignores the last two arguments.
        ZonePetControl.CreatePet(this, petId, (byte)ResourceManager.INST_PRIORITY.MyPlayer, charAi.DistanceSqr(own.charAi));
    }

    /// <summary>Hides the pets of other players during a siege, and shows them again after it.</summary>
    public void CheckSiegePetState()
    {
        if (!IsSiegeTime)
            CreatePet(charAi.GetStatusPetId(), debug: false);
        else if (!IsMyPC)
            RemoveZonePetControl();
    }

    public void RemoveZonePetControl()
    {
        if (zpc != null)
            zpc.RemovePet();
        zpc = null;
    }

    Transform BoneOrSelf(eCacheBoneType boneType) => FindBone(boneType) is { } bone ? bone : Transform;
}
