/*
 * Follows log records from the Debug and engine calls through the loggers to files, the console, a
 * popup, the viewer and a web service. Most tests add a writer to the active logger, log a few
 * lines and inspect what that writer produced; Keeper holds records in memory where no output
 * format matters. Others start from settings in XML, to check filtering and the handling of bad
 * settings. The web test plays the receiving service itself, on a local port.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using Dowlit;
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class LogTests : KitGame
{
    sealed class Keeper : MLogWriter
    {
        public readonly List<MLogData> Records = [];

        public override void Write(MLogData record) => Records.Add(record);
    }

    /// <summary>
    /// Holds the characters that JSON or XML must escape, and a line break inside the message.
    /// </summary>
    const string Nasty = "a \"quote\" \\ <tag> &\nsecond line";

    [Fact]
    public void JSON_and_XML_logs_stay_valid_for_any_message_text()
    {
        var json = AddWriter(new MLogFileWriter { logPath = "test" });
        var xml = AddWriter(new MLogFileWriter { logPath = "test", logFileType = MLogFileWriter.LogFileType.XML });
        Debug.Log(LogCategory.InGame, Nasty);
        // Initialising the logger again midway must neither empty the files nor start new ones, as
        // both records are expected in each.
        Logger.Init();
        // XML 1.0 does not allow this control character, so written as it is, it would make the
        // whole file unreadable.
        Debug.LogWarning(LogCategory.Debug, "\u0001");
        // The files are parsed as complete documents below, so the loggers must be shut down
        // first.
        Debug.Shutdown();

        var records = JsonNode.Parse(File.ReadAllText(json.FullPath))!["root"]!.AsArray();
        Assert.Equal([Nasty, "\u0001"], records.Select(static record => (string)record!["message"]!));
        // The first stack line must name the calling test, not a method of the logger.
        Assert.Contains(nameof(JSON_and_XML_logs_stay_valid_for_any_message_text), ((string)records[0]!["stack"]!).Split('\n')[0]);
        var logs = XElement.Load(xml.FullPath).Elements("log").ToList();
        Assert.StartsWith(Nasty, logs[0].Value);
        Assert.Equal(["INFO InGame", "WARNING Debug"], logs.Select(static log => $"{(string)log.Attribute("level")!} {(string)log.Attribute("category")!}"));
    }

    [Fact]
    public void Each_log_line_is_recorded_once_despite_resets_failing_writers_and_threads()
    {
        Debug.Reset();
        // Init is left out on purpose, so this writer fails on writing. It stands before the
        // others in the list, which must still receive each line once.
        Logger.writerList.Add(new MLogFileWriter());
        AddWriter(new MLogConsoleWriter());
        var keeper = AddWriter(new Keeper());
        Debug.Log("facade");
        Log.Info("engine");
        var other = new Thread(static () => Log.Warning("thread"));
        other.Start();
        other.Join();
        // Lets pending records, such as the one from the other thread, reach the writers before
        // the check.
        Frames(2);
        Assert.Equal(["facade", "engine", "thread"], keeper.Records.Select(static record => record.message));
        Assert.Single(Lines, "[Dowlit] facade");
        ExpectError("The log file is not open");
    }

    [Fact]
    public void A_logger_writes_only_its_enabled_levels_and_categories()
    {
        // Info is switched off, and "Ingame" differs in case from the category InGame. Such an
        // unknown name is dropped from the list, which leaves Default.
        var logger = MLogSettingData.Parse("""
            <MLogSettingData><loggerList><MLogger><isInfoEnable>false</isInfoEnable>
            <categoryStringList><string>Default</string><string>Ingame</string></categoryStringList></MLogger></loggerList></MLogSettingData>
            """).loggerList.Single();
        var keeper = new Keeper();
        logger.writerList.Add(keeper);
        logger.Init();
        // The first record fails by its level and the second by its category, although errors are
        // enabled. The warning in Default passes both tests and is the single one kept.
        logger.WriteLog(new MLogData("", MLogLevel.INFO, LogCategory.Default));
        logger.WriteLog(new MLogData("", MLogLevel.ERROR, LogCategory.InGame));
        logger.WriteLog(new MLogData("", MLogLevel.WARNING, LogCategory.Default));
        Assert.Equal((true, MLogLevel.WARNING, "Default"), (logger.isActive, keeper.Records.Single().level, logger.categoryStringList.Single()));
    }

    /// <summary>
    /// The cases are an unexpected element, a value that is no boolean and XML that is not closed.
    /// </summary>
    [Theory]
    [InlineData("<MLogSettingData><loggerList><MLogger><LogWriter/></MLogger></loggerList></MLogSettingData>")]
    [InlineData("<MLogSettingData><loggerList><MLogger><isActive>maybe</isActive></MLogger></loggerList></MLogSettingData>")]
    [InlineData("<MLogSettingData>")]
    public void Invalid_log_settings_disable_all_loggers(string xml)
    {
        var source = new InMemoryAssets().Add("Setting", xml);
        // The source must be present during Reset, which loads the settings, and is removed
        // straight afterwards so that later loads do not find the bad ones.
        Engine.Assets.AddSource(source);
        Debug.Reset();
        Engine.Assets.RemoveSource(source);
        ExpectError("LogSettingData load error : ");
        Assert.Equal((Debug.State.LOAD_ERROR, 0), (Debug.state, Debug.activeLoggerList.Count));
    }

    [Fact]
    public void A_failing_debug_command_logs_its_stack_and_shows_a_popup()
    {
        var keeper = AddWriter(new Keeper());
        AddWriter(new MLogPopupWriter());
        Debug.AddCommand(nameof(LogExample.ThrowError), new LogExample());
        Do("press F1", "click gui COMMAND", "click gui Invoke", "wait gui \"Error Popup\"", "click gui copy");
        ExpectError(nameof(NullReferenceException));
        // The stack must begin at the command's own method, even though the toolkit invoked it.
        // The source text of the failing line is marked in white.
        var top = keeper.Records.Single(static record => record.level == MLogLevel.ERROR).stackDataList[0];
        Assert.Equal("ThrowError", top.shortMethodName);
        Assert.Contains($"<color=white>{top.line}:     [PublicAPI] public void ThrowError()", top.sourceCode);
        Assert.Contains(nameof(NullReferenceException), Clipboard.Text);
        Do("click gui X", "wait no gui \"Error Popup\"", "wait gui Invoke");
    }

    [Fact]
    public void The_log_viewer_filters_by_text_level_and_category()
    {
        Logger.categoryStringList.Remove(nameof(LogCategory.Default));
        for (var i = 0; i < 100; i++)
            Debug.Log(LogCategory.InGame, $"line {i}");
        Debug.LogWarning(LogCategory.Debug, "<b>warned</b>");
        Debug.Log(LogCategory.Debug, "told");
        Do("double click gui fps", "wait gui told");
        Assert.True(Shows("<b>warned</b>"));
        Assert.True(Shows("line 99"));
        Assert.False(Shows("line 50"));
        // Leaves the Debug category without warnings: "told" passes, "warned" fails by level and
        // the numbered lines fail by category.
        Do("click gui ALL", "click gui Debug", "click gui Warn");
        Assert.True(Shows("told"));
        Assert.False(Shows("warned"));
        Assert.False(Shows("line"));
        Do("click gui Debug", "click gui ALL", "click beside gui Filter 80", "type \"LINE 5\"");
        Assert.True(Shows("line 59"));
        Assert.False(Shows("line 99"));
        Do("click gui ignoreCase", "click gui ||");
        Assert.False(Shows("line 59"));
        Assert.True(Clock.Scale == 0);
    }

    [Fact]
    public void The_spreadsheet_log_receives_device_data_and_records()
    {
        // Port 0 lets the system choose a free port, which LocalEndpoint then tells.
        using var receiver = new TcpListener(IPAddress.Loopback, 0);
        receiver.Start();
        AddWriter(new MLogSpreadsheetWriter { logPath = "a+b", scriptURL = $"http://{receiver.LocalEndpoint}/sheet" });
        Debug.Log(LogCategory.Debug, "posted");
        // A bare plus sign in a query can be read as a space, so it must be sent as %2B. The reply
        // with status 500 makes the writer try again, and the next reply gives the id that the
        // posts must carry.
        Assert.StartsWith("GET /sheet?path=a%2Bb ", Answer("""{"status":500}"""));
        Answer("""{"status":"200","id":"sheet7"}""");
        // The posts may come in any order, so the checks search the three requests instead of
        // relying on positions.
        string[] posts = [Answer(""), Answer(""), Answer("")];
        Assert.Single(posts, static post => post.Contains("id=sheet7&logData={ \"title\":\"SystemInfo\"") && post.EndsWith("type=ADDITION"));
        Assert.Single(posts, static post => post.Contains("\"message\":\"posted\"") && post.EndsWith("type=LOG"));

        // Runs frames until the client connects, reads one request, replies with the given body
        // and returns the request line followed by the decoded content.
        string Answer(string body)
        {
            Frames(15);
            Assert.True(SpinWait.SpinUntil(() =>
            {
                // Frames have no length while a request runs, so that it does not time out.
                FrameLoop.Step(Engine.WebRequest.AreUnderWay ? 0 : 0.1f);
                return receiver.Pending();
            }, TimeSpan.FromSeconds(30)));
            using var client = receiver.AcceptTcpClient();
            using var reader = new StreamReader(client.GetStream());
            var first = reader.ReadLine();
            var content = Array.Empty<char>();
            // The headers end at the first empty line. Content-Length sizes the buffer, so
            // "Content-Length: 12" gives 12 characters; bytes and characters agree here as long as
            // the content is ASCII.
            while (reader.ReadLine() is { Length: > 0 } header)
                content = header.Split(": ") is ["Content-Length", var length] ? new char[int.Parse(length)] : content;
            if (content.Length > 0)
                reader.ReadBlock(content);
            // Closing the connection makes the next request open a new one, which the next call
            // can accept.
            client.GetStream().Write(System.Text.Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {body.Length}\r\n\r\n{body}"));
            return $"{first} {WebUtility.UrlDecode(new string(content))}";
        }
    }
}
