using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>The audio listener, the font, and what the HUD shows of the device.</summary>
public partial class GameManager
{
    AudioListener? mAudioListener;
    Transform? audioTraking;

    /// <summary>The screen has a tablet's shape, for which some windows have templates of their own.</summary>
    public static bool IsTabletPCResolution => Screen.Aspect is >= 1.3f and <= 1.44f;

    /// <summary>The current language's own font; none where the usual ones have its letters.</summary>
    public static Font? CurFont { get; set; }

    /// <summary>Takes the font that the bundles hold for the player's language.</summary>
    public void UpdateFont()
    {
        var font = Localization.Language switch
        {
            "한국어" => Engine.Assets.Load<Font>("font/kor/NanumSquareB"),
            "English" => UISkin.Font("body"),
            "中文" => Engine.Assets.Load<Font>("font/kor/arudjingxiheib5_bd"),
            _ => null,
        };
        if (font != null)
            CurFont = font;
    }

    /// <summary>The player hears from there; without a place from the middle of the world.</summary>
    public void SetAudioListener(Transform? tran)
    {
        audioTraking = tran;
        if (mAudioListener == null)
            return;
        if (tran != null)
            mAudioListener.Transform.Position = tran.Position;
        else
            mAudioListener.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    /// <summary>What the listener followed goes with its scene.</summary>
    public void SceneUnload() => InitAudioListener();

    public void SceneLoaded() { }

    /// <summary>In percent.</summary>
    public float GetBatteryAmount() => DeviceInfo.BatteryLevel * 100;

    void InitAudioListener()
    {
        if (mAudioListener == null)
            mAudioListener = new SceneObject("AudioListener", Object).AddComponent<AudioListener>();
        SetAudioListener(null);
    }

    /// <summary>Distances are heard from the hero, left and right as the picture shows them.</summary>
    void FollowWithListener()
    {
        if (audioTraking == null || mAudioListener == null)
            return;
        mAudioListener.Transform.Position = audioTraking.Position;
        mAudioListener.Transform.Rotation = Camera.Main != null ? Camera.Main.Transform.Rotation : audioTraking.Rotation;
    }
}
