using Engine;

namespace VYRClient;

public class AssetBundleLoadLevelOperation(string assetBundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack)
    : AssetBundleLoadAsyncOperation(assetBundleName)
{
    readonly string m_LevelName = levelName;
    readonly bool m_IsAdditive = isAdditive;
    bool _isRefused;

    public override bool IsDone => m_Operation?.IsDone ?? (_isRefused || ReportFailure());

    public override bool Update()
    {
        if (m_Operation is not null)
            return false;
        // Opens the scene as soon as its bundle is open. Built-in scenes need no bundle.
        if (FindBundle() is not null || Scenes.Has(m_LevelName))
        {
            m_Operation = Scenes.LoadAsync(m_LevelName, m_IsAdditive);
            _isRefused = m_Operation is null;
        }
        var hasStarted = m_Operation is not null;
        // Runs callBack in each frame, with hasStarted false while the bundle is still loading.
        callBack?.Invoke(m_LevelName, hasStarted, m_Operation);
        return !hasStarted && !_isRefused && m_DownloadingError is null;
    }
}
