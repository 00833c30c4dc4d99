using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Sets the post-processing profile for the zone's theme on the <see cref="PostProcessVolume"/> of the same object.</summary>
public class PostProcessLoader : Component
{
    [TemplateData]
    public class ProfileLoaderInfo
    {
        public ZoneSettingData.eZoneTheme profileType;
        public PostProcessProfile? profileObj;
    }

    public List<ProfileLoaderInfo> profileList = [];

    public PostProcessProfile? defaultProfile { get; private set; }
    public PostProcessProfile? currentProfile { get; private set; }

    public PostProcessProfile? GetProfile(ZoneSettingData.eZoneTheme theme) => profileList.Find(entry => entry.profileType == theme)?.profileObj;

    protected override void OnWake()
    {
        var volume = GetComponent<PostProcessVolume>();
        if (volume == null)
            return;
        defaultProfile = GetProfile(ZoneSettingData.eZoneTheme.Normal) ?? volume.Profile;
        currentProfile = GetProfile(SceneLoader.zoneThemeProfile) ?? defaultProfile;
        volume.Profile = currentProfile;
    }

    /// <summary>Applies the player's post-processing quality to the new volume.</summary>
    protected override void OnStart()
    {
        if (GameManager.IsInstall)
            GameManager.Instance.ApplyPostEffectQuality();
    }
}
