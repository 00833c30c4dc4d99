/*
 * Gives each text of the loading screen a number, from which Key builds the localization key that
 * Text looks up. The numbers are therefore tied to the localization data: a changed or reordered
 * value shows another text, and gaps such as 36 must stay.
 */
using Engine;

namespace VYRClient;

public partial class LoadingManager
{
    /// <summary>Texts of the loading screen. The localization key of each text ends with its enum value.</summary>
    enum TextId
    {
        LoadingGameData = 1,
        LoadingTexts = 2,
        LoadingTables = 3,
        PreparingWorld = 4,
        AlmostDone = 5,
        CheckingNextFile = 6,
        DoNotClose = 7,
        DownloadComplete = 8,
        CheckingFile = 9,
        DownloadingFile = 10,
        CheckingVersion = 11,
        PreparingStorage = 12,
        DownloadingFileList = 13,
        CheckingForUpdates = 14,
        CheckingVideos = 15,
        CheckingFreeSpace = 16,
        DownloadingVideos = 17,
        DownloadingBundles = 18,
        OpeningBundles = 19,
        RegisteringBundles = 20,
        RemovingOldBundles = 21,
        CheckingDownloads = 22,
        ServerNotice = 23,
        NoServerAddress = 24,
        Confirm = 25,
        DamagedVersionFile = 26,
        DamagedPatchList = 27,
        DamagedManifestBundle = 28,
        DamagedManifest = 29,
        Finishing = 30,
        LoadingScene = 31,
        LoadingResources = 32,
        LoadingMap = 33,
        PreparingUI = 34,
        ClosingScene = 35,
        Starting = 37,
        Ready = 38,
        Notice = 39,
        NoNetwork = 40,
        DownloadFailed = 41,
        NoResponse = 44,
        Retry = 45,
        CancelRetry = 46,
        Restart = 47,
        UpdateRequired = 49,
        WaitingForNetwork = 50,
        OutOfStorage = 51,
        ConfirmDownload = 52,
        FilesMissing = 53,
        LeavingScene = 54,
    }

    /// <summary>
    /// Ready, for example, gives "UITitle_MsgGameLoadingTxt38". LoadFirstTexts uses the key alone,
    /// to test whether the texts are loaded.
    /// </summary>
    static string Key(TextId id) => $"UITitle_MsgGameLoadingTxt{(int)id}";
    /// <summary>
    /// The "!" only silences the compiler. SetProgressText accepts null or empty text and shows
    /// "Loading" instead.
    /// </summary>
    static string Text(TextId id) => Localization.Get(Key(id))!;
}
