/*
 * Drives PlatformManager through start-up, sign-in, errors, screenshots, quitting and tracking,
 * and compares what comes back. StartUp may swap in a scripted account service, then initializes
 * the platform and lets frames run. Requests take Answer as their callback, which collects code
 * and message in _answers until the test looks at them some frames later. The platform and the
 * account service are shared singletons, so Dispose puts the usual service and account name back.
 * The tracking tests skip StartUp and just hand the platform a RecordedPlugins.
 */
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Requests to the account service, its replies, and reports to third-party services.</summary>
public sealed class PlatformTests : UIGame
{
    /// <summary>
    /// Read while the test object is built, before StartUp can replace the shared service, so that
    /// Dispose has something to return to.
    /// </summary>
    readonly QWAccountNative _usual = QWAccount.Instance.Native;
    readonly List<string> _log = [];
    readonly List<(int Code, string Message)> _answers = [];

    static PlatformManager Platform => PlatformManager.Instance;

    public override void Dispose()
    {
        QWAccount.Instance.Native = _usual;
        QWAccountDesktop.AccountName = Environment.UserName;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Replaces the service before Initialize, so that whatever initialization asks goes to the
    /// replacement. With null, the current service stays.
    /// </summary>
    void StartUp(QWAccountNative? service = null)
    {
        if (service is not null)
            QWAccount.Instance.Native = service;
        Platform.SetLogger(_log.Add);
        Platform.Initialize();
        Frames(10);
    }

    /// <summary>
    /// Keeps replies in the order they arrive. The quit test's Answer with a popup result is a
    /// different, inherited overload.
    /// </summary>
    void Answer(int code, string message) => _answers.Add((code, message));

    [Fact]
    public void Desktop_players_sign_in_with_the_selected_account_name()
    {
        QWAccountDesktop.AccountName = "bob";
        StartUp();
        Assert.Equal(0, Platform.GetInitializeResult());
        Platform.LoginToPlatform(Answer);
        Frames(5);
        Platform.RequestUserInfo(Answer);
        Frames(5);
        Platform.VerifySecondPassword(Answer);
        Frames(5);
        // The account name "bob" turns into the id "bob00", which both the login and the user info
        // report, while the second password replies with "0".
        Assert.Equal([(0, "bob00"), (0, "bob00"), (0, "0")], _answers);
        Assert.Equal(("bob00", "bob00", "Korea"), (Platform.GetUserID_SN(), Platform.GetUserID_Code(), Platform.GetCountry()));
        Assert.NotEqual("", Platform.GetSessionToken());
        // The log was collected from before Initialize up to here, so this covers the whole
        // sign-in.
        Assert.DoesNotContain(_log, line => line.Contains(Platform.GetSessionToken()));
        Assert.False(Platform.IsDummyPlatform());
        Assert.False(Platform.IsMaintenance());
        Assert.False(Platform.IsGuestAccount());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_screenshot_is_confirmed_with_the_name_of_its_folder(bool isWritable)
    {
        // The album path and the frame output are static, so both are kept here and put back in
        // the finally block even if the assertion fails.
        var album = NativeCall.Album;
        var files = Directory.CreateTempSubdirectory();
        var output = FrameLoop.FrameOutput;
        try
        {
            NativeCall.Album = Path.Combine(files.FullName, "Pictures", "VYR");
            FrameLoop.FrameOutput = new Camera(isWritable);
            Platform.OnScreenShotAlbum();
            Frames(3);
            // The message names the last two folders of the album path, not the temporary root
            // above them.
            var place = Localization.Format("UIsystemMsgScreenshotPlace", Path.Combine("Pictures", "VYR"));
            Assert.Equal(isWritable ? $"{Localization.Get("UIsystemMsgScreenshotSaved")}\n{place}" : Localization.Get("UIsystemMsgScreenshotNotSaved"), ToastMessage);
        }
        finally
        {
            NativeCall.Album = album;
            FrameLoop.FrameOutput = output;
            files.Delete(recursive: true);
        }
    }

    [Fact]
    public void Account_service_errors_reach_the_callback_with_their_code()
    {
        var service = new ScriptedAccount();
        StartUp(service);
        // The order of the codes matters, because the platform is not restarted between them: 0
        // directly after -9 still expects maintenance, and 10008 is the first to expect it
        // cleared.
        foreach (var (code, isMaintenance) in new[] { (-9, true), (0, true), (10008, false), (1301, false) })
        {
            service.Code = code;
            Platform.LoginToPlatform(Answer);
            Until(() => _answers.Count == 1, 5);
            Assert.Equal((code, isMaintenance), (_answers[0].Code, Platform.IsMaintenance()));
            Assert.Equal(code, Platform.GetInitializeResult());
            // Emptied so that the wait for a count of 1 works again in the next round.
            _answers.Clear();
        }
        // Exactly one recovery over the four logins together; the test does not pin down which
        // code leads to it.
        Assert.Equal(1, service.Calls.Count(call => call == "recoverUser"));
        Assert.Equal("serial", Platform.GetUserID_SN());
    }

    [Fact]
    public void The_first_reply_of_the_account_service_completes_all_waiting_requests()
    {
        var service = new ScriptedAccount();
        StartUp(service);
        // Silenced after StartUp, so that initialization still gets its replies and just the
        // logout is left waiting.
        service.IsSilent = true;
        Platform.Logout(Answer);
        Frames(100);
        Assert.Empty(_answers);
        service.IsSilent = false;
        Platform.RequestUserInfo(Answer);
        Until(() => _answers.Count > 0, 5);
        Frames(2);
        // The logout never got a reply of its own. The reply to the user info request completes
        // both, hence two equal entries; the two extra frames before would reveal a surplus third.
        Assert.Equal([(0, "serial"), (0, "serial")], _answers);
    }

    [Fact]
    public void A_platform_banner_runs_its_callback_once()
    {
        StartUp();
        var seen = 0;
        Platform.ShowPlatformBanner("", () => seen++);
        Frames(2);
        Assert.Equal(0, seen);
        Platform.ShowPlatformBanner("1", () =>
        {
            seen++;
            Platform.ShowPlatformBanner("7", () => seen += 10);
        });
        Frames(5);
        // 1 from the outer callback plus 10 from the banner shown inside it. Running the outer one
        // twice would give 22, and losing the nested one would leave 1.
        Assert.Equal(11, seen);
    }

    [Fact]
    public void The_player_is_asked_before_the_game_ends()
    {
        UI.InitUI();
        StartUp();
        // After a lost connection, the game restarts and initializes the platform again.
        Platform.Initialize();
        Frames(10);
        Assert.True(Platform.ApplicationEndByPlatform);
        Platform.ApplicationEndHandle(null);
        Frames(2);
        Answer(PopUpMessageBox.ePopupResult.Cancel);
        Frames(2);
        Assert.False(FrameLoop.IsQuitting);
        // Asks a second time to prove that a refusal does not block later requests to quit.
        Platform.ApplicationEndHandle(null);
        Frames(2);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Frames(2);
        Assert.True(FrameLoop.IsQuitting);
    }

    /// <summary>
    /// The rows sit at the edges: level reports appear at 2 and 100 but not at 1 or 101, and
    /// placement reports appear at 25 and 100, not at 101, and again at 105. Empty text means no
    /// report.
    /// </summary>
    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "level 2")]
    [InlineData(25, "level 25, placement 25")]
    [InlineData(26, "level 26, placement 26")]
    [InlineData(100, "level 100, placement 100")]
    [InlineData(101, "")]
    [InlineData(105, "placement 105")]
    public void Level_ups_are_reported_to_third_party_services(int level, string reports)
    {
        var plugins = new RecordedPlugins();
        Platform.ThirdPartyHandler = plugins;
        Platform.LevelUpTracking(level);
        Assert.Equal(reports, string.Join(", ", plugins.Reports));
    }

    [Fact]
    public void Main_quests_are_reported_by_their_exact_name()
    {
        var plugins = new RecordedPlugins();
        Platform.ThirdPartyHandler = plugins;
        // Four names give three reports, so one of them has none. "zadi" and "zadi " differ just
        // in the trailing space, which trimming would lose.
        foreach (var quest in new[] { "zadi의 기사들", "zadi", "zadi ", "의문의 악마사냥꾼" })
            Platform.QuestCompleteTracking(quest);
        Assert.Equal(["07_1-1Main_Complete", "13_1-7Main_Complete", "51_1-45Main_Complete"], plugins.Reports);
    }

    /// <summary>
    /// Pairs are compared instead of literal ids. A null product name must get the same id as
    /// "Public".
    /// </summary>
    [Theory]
    [InlineData("Develop", "Unknown", true)]
    [InlineData(null, "Public", true)]
    [InlineData("Daxor_Public", "Develop", false)]
    [InlineData("Daxor_Stage", "Daxor_Public", false)]
    public void Product_names_are_mapped_to_platform_service_ids(string? product, string other, bool same) =>
        Assert.Equal(same, PlatformServiceID.Get(product) == PlatformServiceID.Get(other));

    /// <summary>
    /// Writes no picture; it merely reports success or failure, which is enough to choose the
    /// message.
    /// </summary>
    sealed class Camera(bool isWritable) : FrameOutput
    {
        public override bool SavePicture(string path) => isWritable;
    }
}
