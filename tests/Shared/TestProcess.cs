using System.Diagnostics;

namespace Testing;

/// <summary>A program that ends with the test that has started it, also when the test fails.</summary>
internal sealed class TestProcess : Process
{
    public TestProcess(ProcessStartInfo start)
    {
        StartInfo = start;
        Start();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            Kill();
            WaitForExit();
        }
        base.Dispose(disposing);
    }
}
