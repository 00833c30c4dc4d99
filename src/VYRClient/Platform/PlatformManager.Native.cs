/*
 * Forwards brightness, screenshot and download calls to a single NativeCall component, which is
 * created when first needed. Messages come back through OnNativeNoti, which shows them as a toast.
 */
using Engine;

namespace VYRClient;

public partial class PlatformManager
{
    const float LowestBrightness = 0.01f;

    NativeCall? _nativeCall;

    /// <summary>
    /// Limits only the lower end; NativeCall caps the value at 1. A brightness of 0 becomes 0.01,
    /// whose square root is 0.1, so the black overlay gets an opacity of 0.9 and the image stays
    /// faintly visible.
    /// </summary>
    public void SetBrightness(bool enable, float brightness) => CreateNativeCall().SetBrightness(enable, Math.Max(LowestBrightness, brightness));

    public void OnScreenShotAlbum() => CreateNativeCall().ScreenshotToAlbum();

    public void OnNativeNoti(string msg) => Toast.Show(msg);

    public void AddDownloadRequest(AssetBundleDownloadIOS request) => CreateNativeCall().AddDownloadRequest(request);

    public void DownloadAssetBundle(string baseURL, string[] bundleNames, string[] hashes) =>
        CreateNativeCall().DownloadAssetBundle(baseURL, bundleNames, hashes);

    public void DownloadExternData(string url, Action<string, float> onProgress, Action<string, bool, string> onFinish) =>
        CreateNativeCall().DownloadExtern(url, onProgress, onFinish);

    [PublicAPI] public void OnAllAssetBundleDownloadComplete() => CreateNativeCall().OnAllAssetBundleDownloadComplete();

    /// <summary>Returns the component for native calls. Only the first call creates it.</summary>
    NativeCall CreateNativeCall()
    {
        if (_nativeCall == null)
        {
            _nativeCall = new SceneObject("NativeCall", Object).AddComponent<NativeCall>();
            // Must be set before the component is used, because NativeCall drops messages without
            // a handler, such as the result of a screenshot.
            _nativeCall.SetNotiHandler(OnNativeNoti);
        }
        return _nativeCall;
    }
}
