/*
 * Reads and writes the text that tells a client which revision is current and where its servers
 * are. FromString and IsRecentVersion both take their input from Lines, which drops comments and
 * lines for the other platform, and both parse numbers with TryParse. FromString changes only the
 * values that the text names, so call Init first when a used struct is to be filled again.
 */
using System.Globalization;

namespace VYRClient;

/// <summary>The version file of a patch server: the client's revision and the server addresses.</summary>
public struct stVersionInfo
{
    public const string fileName = "VersionInfo.txt";
    public const string RecentfileName = "RecentVersion.txt";
    public const int defaultLoginServerPort = 30001;

    const string AndroidPrefix = "aOS:", IPhonePrefix = "iOS:";

    public string RecentVersionURL = "";
    public int Revision;
    public string LoginServerURL = "";
    public int LoginServerPort;
    public string AssetBundleServerURL = "";
    /// <summary>Only for people who read the version file. The client ignores the value.</summary>
    public int AssetBundleRevision;
    public string ExternalDataURL = "";

    /// <summary>
    /// Needed for the field initializers to run. default(stVersionInfo) skips them and leaves the
    /// addresses null, and IsValid can't handle null.
    /// </summary>
    public stVersionInfo() { }

    public void Init()
    {
        RecentVersionURL = "";
        LoginServerURL = "";
        AssetBundleServerURL = "";
        ExternalDataURL = "";
        Revision = 0;
        LoginServerPort = 0;
        AssetBundleRevision = 0;
    }

    /// <summary>Reads lines of "Key = value". False if a required value is missing.</summary>
    public bool FromString(string text)
    {
        foreach (var line in Lines(text))
        {
            // Cuts at the first "=" only, so that an address may contain others: "ExternalDataURL
            // = a?b=c" gives "a?b=c".
            var cut = line.IndexOf('=');
            if (cut < 0)
                continue;
            var value = line[(cut + 1)..].Trim();
            // Names must match exactly, including case, and others are ignored. If a name occurs
            // twice, the later line wins.
            switch (line[..cut].Trim())
            {
                case "RecentVersionURL": RecentVersionURL = value; break;
                case "Revision": Revision = IntParserFromInfo(value, defaultValue: 0); break;
                case "LoginServerURL": LoginServerURL = value; break;
                // An unreadable port becomes 30001, but a missing line leaves the port as it was.
                // After Init that is 0, which IsValid rejects.
                case "LoginServerPort": LoginServerPort = IntParserFromInfo(value, defaultLoginServerPort); break;
                case "AssetBundleServerURL": AssetBundleServerURL = value; break;
                case "ExternalDataURL": ExternalDataURL = value; break;
            }
        }
        return IsValid();
    }

    /// <summary>
    /// Revision and RecentVersionURL are not required, so a text without them still passes.
    /// </summary>
    public readonly bool IsValid() =>
        LoginServerURL.Length > 0 && LoginServerPort != 0 && AssetBundleServerURL.Length > 0 && ExternalDataURL.Length > 0;

    /// <summary>Returns 0 if <paramref name="text"/> lists this <see cref="Revision"/>, 1 if it is newer than all listed ones, otherwise -1.</summary>
    public readonly int IsRecentVersion(string text)
    {
        // With Revision 120, the list 118, 119 gives 1, the list 118, 125 gives -1, and a list
        // that contains 120 gives 0. With no readable number newest stays 0, so any positive
        // Revision counts as newer.
        var newest = 0;
        foreach (var line in Lines(text))
        {
            if (!TryParse(line, out var revision))
                continue;
            if (revision == Revision)
                return 0;
            newest = Math.Max(newest, revision);
        }
        return newest < Revision ? 1 : -1;
    }

    /// <summary>
    /// Falls back to defaultValue for empty text, for text that is no whole number, and for numbers
    /// that don't fit an int.
    /// </summary>
    public static int IntParserFromInfo(string text, int defaultValue) => TryParse(text, out var value) ? value : defaultValue;

    /// <summary>Returns the text of a version file with these values.</summary>
    public override readonly string ToString()
    {
        // The headings start with "#", so Lines skips them and FromString can read this text back,
        // apart from AssetBundleRevision.
        var bar = new string('#', 45);
        return string.Join(Environment.NewLine,
            bar,
            "#" + new string(' ', 15) + "서버 버전 정보",
            bar,
            "",
            "#클라이언트 정보",
            $"RecentVersionURL = {RecentVersionURL}",
            $"Revision = {Revision}",
            "",
            "#로그인 서버 URL",
            $"LoginServerURL = {LoginServerURL}",
            $"LoginServerPort = {LoginServerPort}",
            "",
            "#에셋번들 다운로드 서버 URL",
            $"AssetBundleServerURL = {AssetBundleServerURL}",
            $"AssetBundleRevision = {AssetBundleRevision}",
            "",
            "#외부경로 다운로드 URL",
            $"ExternalDataURL = {ExternalDataURL}");
    }

    /// <summary>Returns all lines except comments and lines for iOS.</summary>
    static IEnumerable<string> Lines(string text)
    {
        // Splitting at both characters and dropping empty entries handles Windows and Unix line
        // ends alike.
        foreach (var line in text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith("//", StringComparison.Ordinal) || line.StartsWith('#'))
                continue;
            // Removes the prefix, so that "aOS:Revision = 7" reads like "Revision = 7".
            if (line.StartsWith(AndroidPrefix, StringComparison.Ordinal))
                yield return line.Replace(AndroidPrefix, "", StringComparison.Ordinal).Trim();
            else if (!line.StartsWith(IPhonePrefix, StringComparison.Ordinal))
                yield return line;
        }
    }

    static bool TryParse(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
