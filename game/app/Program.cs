/*
 * Hands the command line and a new HemlineStart to the launcher, whose result becomes the exit
 * code.
 */
namespace Hemline;

static class Program
{
    static int Main(string[] args) => Launcher.Run(args, new HemlineStart());
}
