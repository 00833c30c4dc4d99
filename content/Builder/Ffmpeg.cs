using System.ComponentModel;
using System.Diagnostics;

namespace Builder;

static class Ffmpeg
{
    public static bool IsInstalled
    {
        get
        {
            var program = OperatingSystem.IsWindows() ? "ffmpeg.exe" : "ffmpeg";
            var path = Environment.GetEnvironmentVariable("PATH") ?? "";
            return path.Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, program)));
        }
    }

    /// <summary>Writes a file. On one machine, the same sources and ffmpeg version give the same bytes.</summary>
    /// <exception cref="FfmpegException">ffmpeg is not installed or has failed. A failure also deletes an existing file.</exception>
    public static void Make(string file, params string[] arguments) => Make([], (file, arguments));

    /// <summary>Runs ffmpeg once to write several files.</summary>
    /// <param name="sources">the arguments for the input files</param>
    /// <param name="files">the output files, each with its arguments</param>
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
