using Engine;

namespace VYRClient;

public class AssetBundleLoadLevelOperation(string assetBundleName, string levelName, bool isAdditive, Action<string, bool, SceneOperation?>? callBack)
    : AssetBundleLoadAsyncOperation(assetBundleName)
{
    bool _isRefused;

    public override bool IsDone => m_Operation?.IsDone ?? (_isRefused || HasFailed());

    public override bool Update()
    {
        if (m_Operation is not null)
            return false;
        // Scenes that the program brings along need no bundle.
        if (FindBundle() is not null || Scenes.Has(levelName))
        {
            m_Operation = Scenes.LoadAsync(levelName, isAdditive);
            _isRefused = m_Operation is null;
        }
        callBack?.Invoke(levelName, m_Operation is not null, m_Operation);
        return m_Operation is null && !_isRefused && m_DownloadingError is null;
    }
}
