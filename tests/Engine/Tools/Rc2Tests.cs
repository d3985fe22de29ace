using System.Security.Cryptography;

namespace Orvane.Engine.Tests.Tools;

public class Rc2Tests
{
    [Fact]
    public void Enciphers_a_known_text_as_every_other_program_does() =>
        Assert.Equal("6E36DC8ADD0EDAAC", Convert.ToHexString(Rc2.Encrypt([1, 2, 3], [1, 2, 3, 4, 5], new byte[8])));

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(10_000)]
    public void Deciphers_what_it_has_enciphered(int length)
    {
        var (plain, key, vector) = (RandomNumberGenerator.GetBytes(length), RandomNumberGenerator.GetBytes(5), RandomNumberGenerator.GetBytes(8));
        Assert.Equal(plain, Rc2.Decrypt(Rc2.Encrypt(plain, key, vector), key, vector));
    }

    [Fact]
    public void A_cut_file_is_refused() => Assert.Throws<FormatException>(() => Rc2.Decrypt(new byte[12], [1, 2, 3, 4, 5], new byte[8]));
}
