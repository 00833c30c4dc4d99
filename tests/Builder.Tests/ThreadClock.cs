/*
 * Measures how much processor time the calling thread has used, by asking the system's own clock
 * for threads. The difference between two readings on the same thread is the cost of the work
 * between them.
 */
using System.ComponentModel;
using System.Runtime.InteropServices;

namespace Builder.Tests;

/// <summary>The processor time of the calling thread. Unlike the wall clock, it leaves out the time of other threads.</summary>
static class ThreadClock
{
    const int LinuxThreadClock = 3, MacThreadClock = 16;
    const nint CurrentWindowsThread = -2;

    public static TimeSpan Used
    {
        get
        {
            // Windows reports both times in units of 100 nanoseconds, which is the length of a
            // tick, so their sum needs no conversion.
            if (OperatingSystem.IsWindows())
                return GetThreadTimes(CurrentWindowsThread, out _, out _, out var kernel, out var user) ? new TimeSpan(kernel + user) : throw new Win32Exception();
            if (clock_gettime(OperatingSystem.IsMacOS() ? MacThreadClock : LinuxThreadClock, out var time) != 0)
                throw new Win32Exception();
            // A tick is 100 nanoseconds, so 250 nanoseconds count as 2 ticks.
            return new TimeSpan(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick);
        }
    }

    readonly record struct TimeSpec(nint Seconds, nint Nanoseconds);

    [DllImport("libc", SetLastError = true)]
    static extern int clock_gettime(int clock, out TimeSpec time);

    [DllImport("kernel32", SetLastError = true)]
    static extern bool GetThreadTimes(nint thread, out long created, out long ended, out long kernel, out long user);
}
