using Engine;

namespace VYRClient;

// Combines the progress of all steps into one total, and shows it.
public partial class LoadingManager
{
    /// <summary>Part of the bar, 0 to 1, that the steps fill. CoFinish fills the rest.</summary>
    const float StepsShare = 0.95f;

    static readonly Dictionary<eLoadingProcessType, float> FirstRunRates = new(new LoadingProcessTypeComparer())
    {
        [eLoadingProcessType.DownloadAssetBundle] = 0.9f,
        [eLoadingProcessType.DataLoad] = 0.05f,
        [eLoadingProcessType.SceneLoad] = 0.05f,
    };

    readonly Dictionary<eLoadingProcessType, float> typeProgress = new(new LoadingProcessTypeComparer());

    /// <summary>Weight of each step in the total progress. Null means equal weights.</summary>
    Dictionary<eLoadingProcessType, float>? typeProgressRate;

    float totalProgress = 1;

    public sealed class LoadingProcessTypeComparer : IEqualityComparer<eLoadingProcessType>
    {
        public bool Equals(eLoadingProcessType x, eLoadingProcessType y) => x == y;
        public int GetHashCode(eLoadingProcessType type) => (int)type;
    }

    public void SetProgress(eLoadingProcessType type, float value)
    {
        typeProgress[type] = value;
        SetTotalProgress();
    }

    public void AddProgress(eLoadingProcessType type, float delta) => SetProgress(type, typeProgress.GetValueOrDefault(type) + delta);

    public void SetTotalProgress()
    {
        var sum = 0f;
        foreach (var (type, progress) in typeProgress)
            sum += typeProgressRate is null ? progress : progress * typeProgressRate.GetValueOrDefault(type);
        // Averages all steps if they have no weights.
        if (typeProgressRate is null && sum != 0)
            sum /= totalProcessCount;
        totalProgress = sum;
        SetProgressBar(totalProgress * StepsShare);
    }

    public void SetProgressBar(float value)
    {
        var percent = $"{(int)MathF.Round(value * 100)}%";
        Show(progressBar, progressBarLabel);
        Show(progressBar_SkillPreview, progressBarLabel_SkillPreview);

        void Show(ProgressBar? bar, Label? label)
        {
            if (bar != null)
                bar.Value = value;
            SetText(label, percent);
        }
    }
}
