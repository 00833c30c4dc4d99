using System.Numerics;
using Engine;

namespace VYRClient;

// The font, the audio listener, the battery charge and the screen's aspect ratio.
public partial class GameManager
{
    AudioListener? mAudioListener;
    Transform? audioTraking;

    /// <summary>Whether the screen has a tablet's aspect ratio.</summary>
    public static bool IsTabletPCResolution => Screen.Aspect is >= 1.3f and <= 1.44f;

    /// <summary>The font for the current language. Labels keep the default font if it is null.</summary>
    public static Font? CurFont { get; set; }

    /// <summary>Sets the font for the player's language. Keeps the current one if there is no such font.</summary>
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

    /// <summary>Sets the transform that the audio listener follows; null for the origin of the world.</summary>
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

    /// <summary>Resets the audio listener, because the player's character, which it follows, was removed with the scene.</summary>
    public void SceneUnload() => InitAudioListener();

    [PublicAPI] public void SceneLoaded() { }

    /// <summary>Returns the battery charge in percent; 100 if it is unknown.</summary>
    public float GetBatteryAmount() => DeviceInfo.BatteryLevel * 100;

    void InitAudioListener()
    {
        if (mAudioListener == null)
            mAudioListener = new SceneObject("AudioListener", Object).AddComponent<AudioListener>();
        SetAudioListener(null);
    }

    /// <summary>Moves the audio listener to <see cref="audioTraking"/>.</summary>
    void FollowWithListener()
    {
        if (audioTraking == null || mAudioListener == null)
            return;
        mAudioListener.Transform.Position = audioTraking.Position;
        // Rotates the listener like the camera, so that left and right match the screen.
        mAudioListener.Transform.Rotation = Camera.Main != null ? Camera.Main.Transform.Rotation : audioTraking.Rotation;
    }
}
