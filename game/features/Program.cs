/*
 * Runs the window host for thirty steps, ends it and returns 0.
 */
namespace Hemline;

static class Program
{
    static int Main(string[] args)
    {
        using var host = new WindowHost("Hemline", 1366, 768);
        for (int i = 0; i < 30; i++)
            host.Step();
        host.End();
        return 0;
    }
}
