#include "account/levelupdate/file_combine_header.h"

#include <algorithm>
#include <map>
#include <stdexcept>
#include <utility>

namespace game {
namespace {

enum class Record : uint8_t {
  StreamHeader = 0,
  ClassWithId = 1,
  ClassWithMembersAndTypes = 5,
  ObjectString = 6,
  Array = 7,
  Reference = 9,
  Null = 10,
  End = 11,
  Library = 12,
  ShortNullRun = 13,
  LongNullRun = 14,
};
enum class MemberType : uint8_t { Primitive = 0, String = 1, Class = 4 };
enum class Primitive : uint8_t { Int64 = 9 };
enum class ArrayShape : uint8_t { Single = 0 };

constexpr std::string_view kLibrary = "LevelPacks, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
constexpr std::string_view kHeaderClass = "DidorEzir.FileCombineHeader", kFileClass = "DidorEzir.FileInfo";
constexpr size_t kMaxTextLength = 1024;

void Expect(bool condition) {
  if (!condition) throw std::runtime_error("the pack's header is malformed");
}

struct Writer {
  void operator()(const auto&... values) { (Put(values), ...); }

  void Put(int32_t number) { bytes += LittleEndian(number, 4); }
  void Put(int64_t number) { bytes += LittleEndian(number, 8); }
  void Put(std::string_view text) {
    size_t size = text.size();
    for (; size >= 0x80; size >>= 7) bytes += static_cast<char>(size | 0x80);
    bytes.append(1, static_cast<char>(size)).append(text);
  }
  template <class Tag>
  requires std::is_enum_v<Tag>
  void Put(Tag tag) { bytes += static_cast<char>(tag); }

  std::string bytes;
};

// Takes in every object of a stream by its id, so that references can be followed afterwards.
class Reader {
 public:
  struct Class {
    std::string_view name;
    std::vector<std::string_view> members;
    std::vector<MemberType> types;
  };
  // A value is a primitive, or the id of an object with 0 for null.
  struct Object {
    const Class* of = nullptr;  // none for an array
    std::vector<int64_t> values;
  };

  explicit Reader(std::string_view bytes) : rest(bytes) {
    Expect(Tag<Record>() == Record::StreamHeader);
    root = Int();
    Take(12);
    for (Record record; (record = Tag<Record>()) != Record::End;) ReadRecord(record, 0);
  }

  const Object& ObjectAt(int64_t id, std::string_view className) const {
    const auto found = objects.find(id);
    Expect(found != objects.end() && (found->second.of ? found->second.of->name : "") == className);
    return found->second;
  }
  std::string TextAt(int64_t id) const {
    Expect(id == 0 || texts.contains(id));
    return id == 0 ? "" : std::string(texts.at(id));
  }
  static int64_t Member(const Object& object, std::string_view name, MemberType type) {
    const size_t at = std::ranges::find(object.of->members, name) - object.of->members.begin();
    Expect(at < object.values.size() && object.of->types[at] == type);
    return object.values[at];
  }

  int32_t root = 0;

 private:
  static constexpr int kMaxDepth = 4, kMaxMembers = 16;

  // Returns the id of what the record is or refers to.
  int32_t ReadRecord(Record record, int depth) {
    Expect(depth <= kMaxDepth);
    if (record == Record::Null) return 0;
    const int32_t id = Int();
    switch (record) {
      case Record::Reference:
        break;
      case Record::Library:
        Text();
        return depth == 0 ? 0 : ReadRecord(Tag<Record>(), depth + 1);
      case Record::ObjectString:
        texts[id] = Text();
        break;
      case Record::ClassWithMembersAndTypes:
        Expect(classes.emplace(id, ReadClass()).second);
        ReadMembers(id, id, depth);
        break;
      case Record::ClassWithId:
        ReadMembers(id, Int(), depth);
        break;
      case Record::Array:
        ReadArray(id, depth);
        break;
      default:
        Expect(false);
    }
    return id;
  }

  Class ReadClass() {
    Class read{Text()};
    const int32_t count = Int();
    Expect(count >= 0 && count <= kMaxMembers);
    for (int i = 0; i < count; ++i) read.members.push_back(Text());
    for (int i = 0; i < count; ++i) read.types.push_back(Tag<MemberType>());
    for (const MemberType type : read.types) SkipDetailsOf(type);
    Int();  // its library
    return read;
  }

  void SkipDetailsOf(MemberType type) {
    if (type == MemberType::Class) {
      Text();
      Int();
    } else {
      Expect(type == MemberType::String || (type == MemberType::Primitive && Tag<Primitive>() == Primitive::Int64));
    }
  }

  void ReadMembers(int32_t id, int32_t classId, int depth) {
    Expect(classes.contains(classId));
    Object object{&classes.at(classId)};
    for (const MemberType type : object.of->types) {
      object.values.push_back(type == MemberType::Primitive ? FromLittleEndian(Take(8))
                                                            : ReadRecord(Tag<Record>(), depth + 1));
    }
    objects[id] = std::move(object);
  }

  // Null items are left out.
  void ReadArray(int32_t id, int depth) {
    Expect(Tag<ArrayShape>() == ArrayShape::Single && Int() == 1);
    int64_t left = Int();
    Expect(Tag<MemberType>() == MemberType::Class);
    SkipDetailsOf(MemberType::Class);
    Object array;
    while (left > 0) {
      const auto record = Tag<Record>();
      const int32_t count = record == Record::ShortNullRun ? Tag<uint8_t>() : record == Record::LongNullRun ? Int() : 1;
      Expect(count > 0);
      left -= count;
      if (record == Record::ShortNullRun || record == Record::LongNullRun) continue;
      if (const int32_t item = ReadRecord(record, depth + 1)) array.values.push_back(item);
    }
    objects[id] = std::move(array);
  }

  std::string_view Take(size_t count) {
    Expect(count <= rest.size());
    return std::exchange(rest, rest.substr(count)).substr(0, count);
  }
  template <class T>
  T Tag() {
    return static_cast<T>(Take(1)[0]);
  }
  int32_t Int() { return static_cast<int32_t>(FromLittleEndian(Take(4))); }
  // Its length is stored with seven bits in each byte; two bytes are enough here.
  std::string_view Text() {
    size_t size = Tag<uint8_t>();
    if (size >= 0x80) size = (size & 0x7f) | size_t{Tag<uint8_t>()} << 7;
    Expect(size <= kMaxTextLength);
    return Take(size);
  }

  std::string_view rest;
  std::map<int32_t, Class> classes;
  std::map<int64_t, Object> objects;
  std::map<int64_t, std::string_view> texts;
};

}  // namespace

std::string LittleEndian(int64_t number, int width) {
  std::string bytes;
  for (int i = 0; i < width; ++i) bytes += static_cast<char>(number >> 8 * i);
  return bytes;
}

int64_t FromLittleEndian(std::string_view bytes) {
  uint64_t number = 0;
  for (size_t i = 0; i < bytes.size(); ++i) number |= uint64_t{static_cast<uint8_t>(bytes[i])} << 8 * i;
  return static_cast<int64_t>(number);
}

FileCombineHeader FileCombineHeader::Read(std::string_view bytes) {
  using enum MemberType;
  const Reader reader(bytes);
  const Reader::Object& root = reader.ObjectAt(reader.root, kHeaderClass);
  FileCombineHeader header{
      {}, Reader::Member(root, "length", Primitive), reader.TextAt(Reader::Member(root, "hash", String))};
  for (const int64_t id : reader.ObjectAt(Reader::Member(root, "files", Class), "").values) {
    const Reader::Object& file = reader.ObjectAt(id, kFileClass);
    header.files.push_back({reader.TextAt(Reader::Member(file, "name", String)),
                            reader.TextAt(Reader::Member(file, "hash", String)),
                            Reader::Member(file, "length", Primitive)});
  }
  return header;
}

// Ids are given in the order in which a standard writer meets the objects.
std::string FileCombineHeader::Write() const {
  constexpr int32_t kRootId = 1, kLibraryId = 2, kArrayId = 3, kFirstFileId = 4;
  const auto count = static_cast<int32_t>(files.size());
  Writer w;
  w(Record::StreamHeader, kRootId, /*headers=*/-1, /*major=*/1, /*minor=*/0);
  w(Record::Library, kLibraryId, kLibrary);

  w(Record::ClassWithMembersAndTypes, kRootId, kHeaderClass, 3, "files", "length", "hash");
  w(MemberType::Class, MemberType::Primitive, MemberType::String);
  w(std::string(kFileClass) + "[]", kLibraryId, Primitive::Int64, kLibraryId);
  w(Record::Reference, kArrayId, int64_t{0}, Record::Null);

  w(Record::Array, kArrayId, ArrayShape::Single, /*rank=*/1, count, MemberType::Class, kFileClass, kLibraryId);
  for (int32_t i = 0; i < count; ++i) w(Record::Reference, kFirstFileId + i);

  for (int32_t i = 0; i < count; ++i) {
    if (i == 0) {
      w(Record::ClassWithMembersAndTypes, kFirstFileId, kFileClass, 3, "name", "hash", "length");
      w(MemberType::String, MemberType::String, MemberType::Primitive, Primitive::Int64, kLibraryId);
    } else {
      w(Record::ClassWithId, kFirstFileId + i, kFirstFileId);
    }
    const int32_t nameId = kFirstFileId + count + 2 * i;
    w(Record::ObjectString, nameId, files[i].name, Record::ObjectString, nameId + 1, files[i].hash, files[i].length);
  }
  w(Record::End);
  return std::move(w.bytes);
}

}  // namespace game
