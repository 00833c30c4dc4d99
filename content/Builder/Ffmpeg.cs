using System.ComponentModel;
using System.Diagnostics;

namespace Builder;

static class Ffmpeg
{
    public static bool IsInstalled => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
        .Any(folder => File.Exists(Path.Combine(folder, OperatingSystem.IsWindows() ? "ffmpeg.exe" : "ffmpeg")));

    /// <summary>Makes a file; the same sources give the same bytes.</summary>
    /// <exception cref="FfmpegException">There is no ffmpeg, or one that cannot do this. Nothing half made is left.</exception>
    public static void Make(string file, params string[] arguments) => Make([], (file, arguments));

    /// <param name="sources">the arguments that name them</param>
    /// <param name="files">each with the arguments that tell what goes into it, and how</param>
    public static void Make(string[] sources, params (string File, string[] Arguments)[] files)
    {
        var outputs = files.SelectMany(file => (string[])[.. file.Arguments, "-fflags", "+bitexact", "-flags", "+bitexact", file.File]);
        try
        {
            using var ffmpeg = Process.Start("ffmpeg", ["-v", "error", "-nostdin", .. sources, .. outputs]);
            ffmpeg.WaitForExit();
            if (ffmpeg.ExitCode == 0)
                return;
        }
        catch (Win32Exception)
        {
            throw new FfmpegException("There is no ffmpeg");
        }
        Array.ForEach(files, file => File.Delete(file.File));
        throw new FfmpegException($"ffmpeg could not make {Path.GetFileName(files[0].File)}");
    }
}
