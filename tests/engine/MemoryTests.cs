using System.Runtime.InteropServices;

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
}
