using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tests;

public unsafe class MemoryTests
{
    /// <summary>The allocator would put it into the gap. Pictures are unpacked on several threads.</summary>
    [Fact]
    public void WhatStaysLiesInPagesOfItsOwn()
    {
        const int size = 40_000,
            head = 16;
        void* gap = NativeMemory.Alloc(3 * size),
            above = NativeMemory.Alloc(size / 2);
        NativeMemory.Free(gap);
        Parallel.For(
            0,
            1000,
            _ =>
            {
                void* apart;
                using (Heap.Apart(size))
                    apart = NativeMemory.Alloc(size);
                Assert.Equal(head, (nint)apart % Environment.SystemPageSize);
                NativeMemory.Free(apart);
            }
        );
        NativeMemory.Free(above);
    }

    /// <summary>Frames fill the same gaps again and again, and each time the system gets them back.</summary>
    [Fact]
    public void GapsThatWereFilledAgainGoBackToTheSystem()
    {
        const int size = 64 << 10,
            count = 2000;
        var isHeld = (delegate* unmanaged<nint, nuint, byte*, int>)
            Native.Find("libc.so.6", "mincore");
        if (isHeld == null)
            return;
        for (int round = 0; round < 3; round++)
        {
            Heap.Clear(ifMuch: true); // whatever other tests have left
            nint[] blocks = new nint[count];
            for (int i = 0; i < count; i++)
            {
                blocks[i] = (nint)NativeMemory.Alloc(size);
                NativeMemory.Fill((void*)blocks[i], size, 1);
            }
            for (int i = 0; i < count; i++)
                if (i % 20 != 0) // what stays in between makes gaps of them
                    NativeMemory.Free((void*)blocks[i]);
            nint page =
                (blocks[count / 2 + 5] / Environment.SystemPageSize + 1)
                * Environment.SystemPageSize;
            bool isBack = SpinWait.SpinUntil(
                () =>
                {
                    Heap.Tidy(isAtRest: true);
                    byte held = 0;
                    return isHeld(page, 1, &held) != 0 || (held & 1) == 0;
                },
                TimeSpan.FromSeconds(20)
            );
            for (int i = 0; i < count; i += 20)
                NativeMemory.Free((void*)blocks[i]);
            Assert.True(isBack, $"round {round}");
        }
    }

    /// <summary>Each copy of an even picture is as even, whatever its sides are.</summary>
    [Theory]
    [InlineData(8, 8, 4)]
    [InlineData(5, 3, 3)]
    [InlineData(1, 9, 4)]
    public void SmallCopiesKeepTheColour(int width, int height, int count)
    {
        byte[] half = [200, 100, 50, 128],
            multiplied = [100, 50, 25, 128];
        using var copies = new Mips(
            width,
            height,
            rows =>
            {
                for (int i = 0; i < rows.Length; i++)
                    rows[i] = half[i % 4];
            }
        );
        Assert.Equal(count, copies.Count);
        for (int level = 0; level < count; level++)
        for (int i = 0; i < copies[level].Length; i++)
            Assert.Equal(multiplied[i % 4], copies[level][i]);
    }

    /// <summary>What rests on the screen stays as it is; from the largest size the others are shown when the same grows again.</summary>
    [Fact]
    public void DrawingsLetGoOfSizesThatNobodySees()
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(new(0, 0, 8, 8));
        using var drawing = new VectorPicture(recorder.EndRecording());
        var grown = new[] { 10, 20, 30, 40 }.Select(side => drawing.Pixels(side, side)!).ToList();
        Thread.Sleep(50);
        long since = Environment.TickCount64;
        Assert.Same(grown[1], drawing.Pixels(20, 20));
        VectorPicture.LetGo(since);
        Assert.Equal([false, true, false, true], grown.Select(image => image.Handle != 0));
        Assert.Same(grown[3], drawing.Pixels(35, 35));
    }
}
