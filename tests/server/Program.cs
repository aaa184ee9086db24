using StandIn;

// Says its address, then answers each line of its input with one line. It ends with its input, so it never outlives a tour.
using var server = new GameServer(args is [var port] ? int.Parse(port) : 0);
Console.WriteLine(server.Address);
while (Console.ReadLine() is { } command)
    Console.WriteLine(server.Do(command) ?? "ok");
